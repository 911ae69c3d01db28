/*
 * Follows one player's missions over the end of a day that also ends a week. Tasks.Deeds supplies
 * the progress on the server, and the marks are then followed from lobby to menu card to mission
 * window. Two claims are made through Lose, with the message numbers 5004 and 5006, and one in the
 * plain way between them. The clock is set before the lobby is entered, and the later checks of
 * day and week rest on that start.
 */
using Game;
using Ginkgo;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// The dots lead from the lobby to what waits; answers are lost on the way; midnight and a new week come while the windows
/// are open. Nothing is given twice, and no button stays dead.
/// </summary>
public sealed class MissionDay : Flow
{
    const string Lobby = "UIMainInterface(Clone)", Menu = $"{Lobby}/BaseButton/BaseMenu";
    const string Task = "UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content/Task";
    const string Window = "UITaskSystem(Clone)", Day = $"{Window}/Pages/Day", Rows = $"{Day}/List/Viewport/Content";
    const string Reward = "UIAddItem(Clone)";

    public override async Task Play(Player player)
    {
        // A Sunday, an hour before midnight.
        var clock = (SteppedClock)Application.Clock;
        // Advance takes a span, so the wanted moment is reached by adding its distance from the
        // present one.
        clock.Advance(new DateTimeOffset(2026, 10, 25, 23, 0, 0, TimeSpan.Zero) - clock.GetUtcNow());
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => MissionManager.mMissionData != null && EveryDaySigninManager.mSingin != null, "everything is known");
        await Tasks.Deeds(player, (Deed.Games, 3), (Deed.WinsByGroup, 2));
        await player.Until(() => player.Sees($"{Menu}/mark"), "the lobby says that something waits");
        await player.Click(Menu);
        await player.Until(() => player.Sees($"{Task}/mark"), "so does the card");
        await player.Click(Task);
        await player.Until(() => player.Sees($"{Window}/PageButton/Day/mark") && player.Read($"{Rows}/2002/Process/Number") == "3/3",
            "three games are played");

        // Read before the claim, so that the sum shows a double reward: 300 more is right, 600
        // more would fail.
        var gold = LocalPlayerData.money;
        player.Provoke(Player.LostLine);
        await player.Lose(5004, $"{Rows}/2002/Get/Take");
        await player.Until(() => player.Sees($"{Rows}/2002/Mask"), "the reward has come, though its answer was lost");
        Expect(!player.Sees(Reward) && LocalPlayerData.money == gold + 300, "it has come once");

        await Tasks.Deeds(player, (Deed.Wins, 1));
        await player.Click($"{Rows}/2004/Get/Take");
        await player.Click($"{Reward}/Panel/Close");
        await player.Lose(5006, $"{Day}/Bar/Gift/1/Icon");
        await player.Until(() => !player.Sees($"{Day}/Bar/Gift/1/mark"), "the chest is open");

        // From 23:00 on Sunday the 25th, 61 minutes lead to 00:01 on Monday the 26th, which is why
        // the sign-in card must say 26.
        clock.Advance(TimeSpan.FromMinutes(61));
        await player.Until(() => player.Read($"{Rows}/2002/Process/Number") == "0/3" && player.Read($"{Day}/Head/Vitality") == "0",
            "a new day has begun by itself", seconds: 90);
        await player.Until(() => MissionManager.WeekMissions.All(mission => mission.Mission.NowNum == 0), "and a new week");
        await player.Until(() => EveryDaySigninManager.mSingin!.Day == 26, "the card knows the day");
        await player.Wait(1);
    }
}
