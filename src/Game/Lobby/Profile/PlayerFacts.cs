/*
 * Writes one player's message onto whichever nodes a page has, so pages of different layouts can
 * share it. Show fills everything and calls ShowHead and ShowTitle, which can also be used alone
 * to redraw just that part.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Shows who a player is, on a node with "Name", "HeadImg", "Gold", "Cup" and the like; what isn't there is left out.</summary>
public static class PlayerFacts
{
    const string Title = "PlayerTitle";

    public static void Show(SceneObject page, PlayerMessage.MsgOhterPlayer player)
    {
        page.SetPlainText("Name/msg", player.Name);
        // An Id of "0" isn't shown as a number to copy; the text is left blank.
        page.SetPlainText("IDNumCopy", player.Id == "0" ? "" : player.Id);
        ShowHead(page, player);
        ShowTitle(page, player.NewTitleId);

        page.SetText("HeadImg/Lv/Text", Number(player.Lv));
        page.SetText("Gold/msg", Tool.NumberToUint(player.Money));
        page.SetText("Cup/msg", Number(player.TotalTrophyNum));
        // The level is written only if the page has a cup and TrophyCup finds a level for this
        // number of trophies.
        if (page.Find("Cup/Cup") is { } cup && TrophyCup.Show(cup, player.TotalTrophyNum) is { } level)
            page.SetText("Cup/Lv", TextLanguage.Choose($"{level.lv} 级", $"{level.lv} 級"));
        page.SetText("Concern/msg", Number(player.Concern));
        page.SetText("1V1/Count/msg", Tool.NumberToUint(player.WinJuNumTwo));
        page.SetText("2V2/Count/msg", Tool.NumberToUint(player.WinJuNumTwoVsTwo));
        page.SetText("1V4/Count/msg", Tool.NumberToUint(player.WinJuNumFour));

        // No association and one without a name are treated alike. A name that isn't empty also
        // proves that the message is there, which the emblem below relies on.
        var association = player.MsgAssociation?.AssociationName ?? "";
        page.SetActive("AssociationInfo/Icon", association != "");
        page.SetActive("AssociationInfo/None", association == "");
        if (association != "")
            page.SetImage("AssociationInfo/Icon", AssociationKit.EmblemOf(player.MsgAssociation!.IconId));
        page.SetPlainText("AssociationInfo/AssocName",
            association != "" ? association : TextLanguage.Choose("暂未加入公会", "暫未加入公會"));
    }

    public static void ShowHead(SceneObject page, PlayerMessage.MsgOhterPlayer player)
    {
        // Without a chosen head the number of the player's companion serves, or "0" if there is
        // none.
        var head = player.Ioc == "" ? $"{player.MsgRole?.Id ?? 0}" : player.Ioc;
        // Only the local player's own head goes through LookOfOwn; that of others is used as it
        // was sent.
        PlayerKit.SetPortrait(page.Find<Image>("HeadImg/img"), player.Id == LocalPlayerData.id ? PlayerKit.LookOfOwn(head) : head);
        PlayerKit.SetHeadBox(page, player.UseHeadBoxId, ring: "HeadImg/frame", frame: "HeadImg/headBox");
    }

    public static void ShowTitle(SceneObject page, int title)
    {
        // Other servers may give titles for which there is no sign here.
        var hasSign = page.Find($"{Title}/TitleAnim/{title}") != null;
        // The animation node has a child named after each title it can show, and that child's
        // presence is the test. Title 7 needs "TitleAnim/7" and plays "loop7"; without it the hint
        // is shown instead.
        page.SetActive($"{Title}/TitleAnim", hasSign);
        page.SetActive($"{Title}/TitleHint", !hasSign);
        if (hasSign)
            page.Find<SkeletonImage>($"{Title}/TitleAnim")?.Play($"loop{title}", loops: true);
    }

    static string Number(long value) => value.ToString();
}
