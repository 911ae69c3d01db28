using Game;

namespace Flows;

/// <summary>Reads letters and takes what lies in them.</summary>
public sealed class Mail : SocialFlow
{
    const string Panel = "ViewEmailSystem/UIEmailSystem(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player, self =>
        {
            var hall = player.Server.Hall;
            foreach (var letter in new[] { 1008, 1005, 1003, 1303 })
                hall.Letters.Put(self, letter);
            hall.Letters.Put(self, 1705, from: Regular(player, 4).Guest.Info.PlayerName);
        });
        await player.Until(() => player.Sees($"{Lobby}/Email/mark"), "letters are marked");
        var gold = LocalPlayerData.money;
        await player.Click($"{Lobby}/Email");
        await player.Click($"{Panel}/Pages/Detail/FuncBtn");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the gift is shown");
        Expect(LocalPlayerData.money > gold, "the gold has come");
        await player.Wait(2);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Wait(2);
    }
}
