using Game.Hall;

namespace Flows;

/// <summary>The herbal tea counter beside the tree, with a jar that isn't full yet.</summary>
public class Drinks : AssociationFlow
{
    protected const string Panel = "UILifeTree(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player, (hall, self) =>
        {
            var jar = self.State<Practice.Accounts.TeaJar>();
            (jar.Level, jar.Gold, jar.Since) = (7, 3120, hall.Now);
        });
        Game.ScreenManager.Instance.OpenMenu(Game.UIPath.UI_LifeTree);
        await player.Click($"{Panel}/TeaSign/Go");
        await player.Until(() => player.Read($"{Panel}/Panel2/State/Level/Value") == "7", "the counter knows its jar");
        await player.Wait(2);
    }
}
