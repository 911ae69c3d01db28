/*
 * Uses one invitation to bring in the tea master for a time, then opens the next one, so that the
 * flow ends with the choice on view. OpenInvitation serves both times.
 */
using Game.Data;

namespace Flows;

/// <summary>An invitation lets the player look at five people and ask one of them in.</summary>
public sealed class Choice : Flow
{
    const string Window = "UIMultipleChoice(Clone)/Panel", Thing = "ItemData(Clone)/Panel";
    const int Invitation = 10324, TeaMaster = 11;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ItemManager.GetItemNumber(Invitation) == 2, "the invitations have come");
        var before = ItemManager.GetItemNumber(Invitation);
        await OpenInvitation(player);
        await player.Click($"{Window}/Items/Viewport/Content/Item(Clone)/Name");
        // This is the same button path as in OpenInvitation, now for the person picked by the
        // click before.
        await player.Click($"{Thing}/UseFunc");
        await player.Until(() => RoleManager.IsRoleValid(TeaMaster), "the tea master has taken a seat");
        // A seat that is valid but not held for long is one for a time. The count must have gone
        // from 2 to 1.
        Expect(!RoleManager.IsHasRoleLongTime(TeaMaster) && ItemManager.GetItemNumber(Invitation) == before - 1,
            "for a week, and the invitation is used up");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "his visit is shown");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await OpenInvitation(player);
    }

    /// <summary>
    /// Goes straight to the item's details instead of through the bag, and returns when the choice
    /// is open.
    /// </summary>
    static async Task OpenInvitation(Player player)
    {
        ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_ITEM, Invitation, 1, isShowUse: true);
        await player.Click($"{Thing}/UseFunc");
        await player.Until(() => player.Sees(Window), "all five can be looked at");
        await player.Wait(1);
    }
}
