using Game.Fight;

namespace Flows;

/// <summary>The player looks at all ways to play, takes another one, and finds those that are closed.</summary>
public sealed class Modes : Flow
{
    const string Lobby = "UIMainInterface(Clone)/PlayRightSide/SelectPlay/SelectModel";
    const string Cards = "UIGameModel(Clone)/Panel/GameButton/Viewport/Content";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Click(Lobby);
        await player.Until(() => player.Sees($"{Cards}/2_1_cupM/Open"), "the server has said what is open");
        Expect(player.Read($"{Cards}/7_1_gonghuizhanM/Stake").StartsWith("四人"), "two pairs make four");
        foreach (var closed in (string[])["7_1_gonghuizhanM"])
        {
            await player.Click($"{Cards}/{closed}");
            await player.Until(() => player.Sees("UIExplain(Clone)"), $"{closed} is still to come");
            await player.Until(() => !player.Sees("UIExplain(Clone)"), "the words are gone");
        }
        await player.Click($"{Cards}/4_1_1v1M");
        await player.Until(() => player.Says($"{Lobby}/Name", "二人對局"), "the lobby shows the choice");
        Expect(GameModel.Parse(GameModel.Key).PlayType == PlayType.TwoPlayer, "the choice is kept");
        await player.Click(Lobby);
        await player.Until(() => player.Sees($"{Cards}/2_1_cupM/Open"), "the server has said what is open");
        await player.Wait(2);
    }
}
