namespace Flows;

/// <summary>A new player finds a dot at the bag, and three bags inside: what their window shows is what has come.</summary>
public sealed class Bag : Flow
{
    const string Lobby = "UIMainInterface(Clone)", Page = "UIPackageSystem(Clone)/Panel";
    const int Sack = 10301;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => player.Sees($"{Lobby}/BaseButton/BaseLayout/Layout/Packsack/mark"), "a dot marks the bag");
        await player.Click($"{Lobby}/BaseButton/BaseLayout/Layout/Packsack");
        await player.Until(() => player.Sees($"{Page}/ItemMessage/Information"), "the first thing is chosen");
        await player.Wait(2);
        Expect(ItemManager.GetItemNumber(Sack) >= 3, "the house has put bags in");
    }
}
