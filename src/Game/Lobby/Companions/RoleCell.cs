/*
 * Fills one cell from the tables and from what RoleManager and RoleTrials hold at that moment, and
 * hands a press on to the given callback. Nothing is kept between calls, so a change shows only
 * once Show runs again.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Shows a role in a cell of the collection.</summary>
/// <param name="own">The player's own figure, which isn't painted.</param>
public sealed class RoleCell(OwnFigure own, Action<RoleData> open)
{
    public void Show(SceneObject cell, RoleData role)
    {
        var isValid = RoleManager.IsRoleValid(role.id);
        var trial = RoleTrials.GetTime(role.id);
        var star = RoleKit.StarOf(role.id);
        cell.SetImage("BackGround", $"q_roleInfo_{role.quality}");
        cell.OnPress("", () => open(role));
        ShowFigure(cell, role);
        cell.SetText("RoleInfo/Head/Name", role.name);
        RoleKit.ShowQuality(cell, "RoleInfo/Head/Quality", role.quality);
        RoleKit.ShowStars(cell.Find("RoleInfo")!, role, star);
        RoleKit.ShowFragments(cell.Find("RoleInfo")!, role);
        // The mark can stay off beside a full bar, since ShowFragments adds general fragments for
        // a role held for good: with 10 needed, 6 own and 5 general ones read 11 / 10 in green.
        cell.SetActive("Mark", CanRise(role));
        cell.SetActive("Using", LocalPlayerData.player?.MsgRole?.Id == role.id);
        cell.SetActive("Unactivated", !isValid);
        // GetTime gives -1 for a role that isn't on trial, so one held for good shows no time.
        cell.SetActive("ValidTimeBG", isValid && trial >= 0);
        if (isValid && trial >= 0)
            cell.SetPlainText("ValidTimeBG/Value", RoleKit.TrialText(trial));
    }

    /// <summary>Whether the role's own fragments are enough for the next step. General ones don't light the mark.</summary>
    public static bool CanRise(RoleData role) =>
        RoleKit.NextStep(role) is { } next && ItemManager.GetItemNumber(role.suiPianItemId) >= next.upStarNum;

    void ShowFigure(SceneObject cell, RoleData role)
    {
        // Without a player this is false, and the painted figure is shown.
        var isOwn = role.id == LocalPlayerData.player?.CreateRoleId;
        cell.SetActive("Mask/BodyImage", !isOwn);
        cell.SetActive("Mask/OwnImage", isOwn);
        if (isOwn)
            cell.Find<RawImage>("Mask/OwnImage")!.Texture = own.Texture;
        else
            cell.SetFigure("Mask/BodyImage", role.id, "lobby_");
    }
}
