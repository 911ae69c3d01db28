/*
 * Raises the tree from level 11 to 12 through its upgrade window, then moves between the two
 * signs. Prepare sets up tree and lanterns in the hall first, and is public so that other flows
 * can call it.
 */
using Game.Data;

namespace Flows;

/// <summary>A player hangs one more lantern in the tree, and slides to the tea counter and back.</summary>
public sealed class LifeTree : Flow
{
    const string Panel = "UILifeTree(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await Prepare(player, level: 11, gold: 4180);
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_LifeTree);
        await player.Until(() => player.Read($"{Panel}/State/Level/Icon/Value") == "11", "the tree is there");
        await player.Click($"{Panel}/State/UpGrade");
        await player.Click($"{Panel}/UpgradePanel/Window/UpGrade");
        await player.Until(() => player.Read($"{Panel}/State/Level/Icon/Value") == "12", "one more lantern hangs");
        // Pressed while the upgrade window is still open, so the press has to land beside it and
        // close it.
        await player.ClickThrough($"{Panel}/TeaSign/Go");
        Expect(!player.Sees($"{Panel}/UpgradePanel"), "a press beside the window closes it");
        await player.Click($"{Panel}/TeaSign");
        await player.Click($"{Panel}/TreeSign");
        await player.Wait(2);
    }

    /// <summary>Lets the player's tree have grown, and brings lanterns.</summary>
    public static Task Prepare(Player player, int level, long gold)
    {
        // The player must be logged in, as the owner is found by this id. Level and gold are
        // overwritten, while nine of each lantern item are added to what is there. The task covers
        // the gift, too, so whoever awaits it can upgrade at once.
        var id = Game.LocalPlayerData.id;
        return player.Server.Hall.Ask(() =>
        {
            var hall = player.Server.Hall;
            var owner = hall.Accounts.Find(id)!;
            var tree = owner.State<Practice.Yard.LifeTree>();
            (tree.Level, tree.Gold) = (level, gold);
            return hall.Ledger.Give(owner, Reward.Item(10811, 9), Reward.Item(10812, 9), Reward.Item(10813, 9), Reward.Item(10814, 9));
        });
    }
}
