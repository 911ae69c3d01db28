using Game.Fight;

namespace Flows;

/// <summary>Before the first turn the player chooses three cards for the next one.</summary>
public class Swap : Flow
{
    protected const string Window = "UISwapPai(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() => hall.Accounts.FindByAccount("銀杏茶客")!.Record.Lv = 5);
        await player.LogIn("銀杏茶客");
        Game.Hall.GameModel.Key = "10_1_jidou4M";
        await player.Wait(2);
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees(Window), "the table asks for cards", 60);
        Expect(!player.Sees($"{Window}/Chosen/0/Card"), "nothing is chosen yet");
        await player.Click($"{Window}/Ensure");
        Expect(player.Sees(Window), "no card is too few");
        foreach (var card in CardOrder.InHand(Hand, FightManager.Instance.paiJuInfo!.WildCards[0]).Skip(5).Take(3))
            await player.Click($"UIFight(Clone)/MyMahJong/Cards/{card}");
        await player.Wait(1);
    }

    protected static IEnumerable<int> Hand => FightManager.Instance.paiJuInfo!.MsgMyMahjongInfo.MJ;
}
