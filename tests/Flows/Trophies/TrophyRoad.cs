/*
 * Takes the rewards of steps 20 and 40, then looks at the road twice more: after closing and
 * opening it, and after the server has stopped and started. Each time 40 must be taken and 60
 * still on offer.
 */
namespace Flows;

/// <summary>Somebody with trophies takes what they bring, once, and finds the road as it was left, also after a restart.</summary>
public sealed class TrophyRoad : Flow
{
    const string Guest = "銀杏茶客";
    const string Road = "UIFinchGodRoad(Clone)", Steps = $"{Road}/Panel/Honor/Viewport/Content/Steps";
    const string Cup = "UIMainInterface(Clone)/BaseButton/PlayerData/Cup";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        // Posted before the login, so the dot on the cup is there from the start. 286 trophies
        // cover steps 20, 40 and 60.
        player.Server.Hall.Post(() => player.Server.Hall.Accounts.FindByAccount(Guest)!.Record.TotalTrophyNum = 286);
        await player.LogIn(Guest);
        await player.Until(() => player.Sees($"{Cup}/mark"), "a dot says that something waits");
        await player.Click(Cup);
        foreach (var step in new[] { 20, 40 })
        {
            await player.Click($"{Steps}/{step}/Detail/RecBtn");
            await player.Click("UIAddItem(Clone)/Panel/Close");
            // Waits for the window to go as well, since it would lie over the next button.
            await player.Until(() => !player.Sees("UIAddItem(Clone)") && player.Sees($"{Steps}/{step}/Detail/Taken"), "the step is taken");
        }
        await player.Click($"{Road}/Back");
        await player.Click(Cup);
        await player.Until(() => player.Sees($"{Steps}/40/Detail/Taken") && player.CanClick($"{Steps}/60/Detail/RecBtn"),
            "the next reward is in view");
        await player.Wait(1);
        await player.Click($"{Road}/Back");

        player.Provoke(Player.LostLine);
        // The server is up again before the line is dropped, so that the client finds it when it
        // comes back.
        await player.Server.Stop();
        await player.Server.Start();
        await player.LoseLine();
        await player.Click(Cup);
        // Two things could be lost: that 40 was taken, and that 60 was not.
        await player.Until(() => player.Sees($"{Steps}/40/Detail/Taken") && player.CanClick($"{Steps}/60/Detail/RecBtn"),
            "the house remembers after a restart, too");
    }
}
