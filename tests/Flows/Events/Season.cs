using Game.Data;

namespace Flows;

/// <summary>The player looks at the road of the season.</summary>
public sealed class Season : EventFlow
{
    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        await Do(player, (hall, guest) =>
        {
            hall.SeasonRoad.Add(guest, 2950);
            hall.SeasonRoad.StepsOf(guest).Taken.AddRange([101, 102, 103, 104, 105, 106]);
        });
        await OpenPage(player, ActivityType.FinchReam);
        await player.Until(() => player.Sees("UIFinchReam_1/Panel/FinchAward"), "the road is there");
        await player.Click("UIFinchReam_1/Panel/Top/ActivityTime/helpBtn");
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => !player.Sees("UIFinchReam_1/Panel/Introduce"), "the back key puts the rules away");
        Expect(player.Sees("UIFinchReam_1/Panel/FinchAward"), "the road stays");
        await player.Wait(2);
    }
}
