namespace Flows;

/// <summary>A letter from the house shows, and goes on when it is closed.</summary>
public sealed class Letter : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var isClosed = false;
        ViewLetter.CreateLetter(() => isClosed = true);
        await player.Click("UILetter(Clone)/Panel/Toggle");
        await player.Click("UILetter(Clone)/Panel/Close");
        await player.Until(() => isClosed, "the letter is closed");
        isClosed = false;
        ViewLetter.CreateLetter(() => isClosed = true);
        Expect(isClosed && !player.Sees("UILetter(Clone)"), "a letter that was ticked off doesn't come again today");
        Ginkgo.Preferences.Player.Delete($"Letter_{Game.LocalPlayerData.id}");
        ViewLetter.CreateLetter(null);
        await player.Wait(2);
    }
}
