/*
 * Enters with a prepared tea jar, opens the counter and waits until it shows that jar's level. The
 * derived flows run this Play first and go on from the open counter.
 */
using Game.Data;

namespace Flows;

/// <summary>The herbal tea counter beside the tree, with a jar that isn't full yet.</summary>
public class Drinks : AssociationFlow
{
    protected const string Panel = "UILifeTree(Clone)/Panel";

    /// <summary>
    /// A derived flow overrides this to begin with another jar; the setup and the check of the
    /// level both read it.
    /// </summary>
    protected virtual (int Level, int Gold) Start => (7, 3120);

    public override async Task Play(Player player)
    {
        await Enter(player, (hall, self) =>
        {
            var jar = self.State<Practice.Companions.TeaJar>();
            jar.Level = Start.Level;
            jar.Gold = Start.Gold;
            jar.Since = hall.Now;
            hall.Ledger.Give(self, Reward.Item(10801, 1), Reward.Item(10802, 6));
        });
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_LifeTree);
        await player.Click($"{Panel}/TeaSign/Go");
        await player.Until(() => player.Read($"{Panel}/Panel2/State/Level/Value") == $"{Start.Level}", "the counter knows its jar");
        await player.Wait(2);
    }
}
