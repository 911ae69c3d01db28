namespace Flows;

/// <summary>The notice of the New Year: whatever stands behind it comes when it is closed.</summary>
public sealed class NewYear : Flow
{
    const string Notice = "UIActivityNewYear(Clone)";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var isNext = false;
        ViewNewYearRecharge.CreatePanel(() => isNext = true);
        await player.Click($"{Notice}/OpenURL");
        await player.Wait(.5f);
        Expect(player.Sees(Notice) && !isNext, "the notice stays while somebody reads the news");
        await player.Click($"{Notice}/Close");
        await player.Until(() => isNext && !player.Sees(Notice), "the next one may come");
        ViewNewYearRecharge.CreatePanel(null);
        await player.Wait(1);
    }
}
