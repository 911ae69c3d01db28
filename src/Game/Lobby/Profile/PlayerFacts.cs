using System.Globalization;
using Game.Data;

namespace Game.Hall;

/// <summary>Shows who a player is, on a node with "Name", "HeadImg", "Gold", "Cup" and the like; what isn't there is left out.</summary>
public static class PlayerFacts
{
    const string Title = "PlayerTitle";

    public static void Show(SceneObject page, PlayerMessage.MsgOhterPlayer player)
    {
        IL_UIBase.SetPlainText(page, "Name/msg", player.Name);
        IL_UIBase.SetPlainText(page, "IDNumCopy", player.Id == "0" ? "" : player.Id);
        ShowHead(page, player);
        ShowTitle(page, player.NewTitleId);
        IL_UIBase.SetText(page, "HeadImg/Lv/Text", Number(player.Lv));
        IL_UIBase.SetText(page, "Gold/msg", Tool.NumberToUint(player.Money));
        IL_UIBase.SetText(page, "Cup/msg", Number(player.TotalTrophyNum));
        if (page.Find("Cup/Cup") is { } cup && TrophyCup.Show(cup, player.TotalTrophyNum) is { } level)
            IL_UIBase.SetText(page, "Cup/Lv", TextLanguage.Choose($"{level.lv} 级", $"{level.lv} 級"));
        IL_UIBase.SetText(page, "Concern/msg", Number(player.Concern));
        IL_UIBase.SetText(page, "1V1/Count/msg", Tool.NumberToUint(player.WinJuNumTwo));
        IL_UIBase.SetText(page, "2V2/Count/msg", Tool.NumberToUint(player.WinJuNumTwoVsTwo));
        IL_UIBase.SetText(page, "1V4/Count/msg", Tool.NumberToUint(player.WinJuNumFour));
        var association = player.MsgAssociation?.AssociationName ?? "";
        IL_UIBase.SetActive(page, "AssociationInfo/Icon", association != "");
        IL_UIBase.SetActive(page, "AssociationInfo/None", association == "");
        IL_UIBase.SetPlainText(page, "AssociationInfo/AssocName", association != "" ? association : TextLanguage.Choose("暂未加入公会", "暫未加入公會"));
    }

    public static void ShowHead(SceneObject page, PlayerMessage.MsgOhterPlayer player)
    {
        if (page.Find<Image>("HeadImg/img") is { } picture && !picture.Show($"HeadIMG_{(player.Ioc == "" ? player.MsgRole?.Id ?? 0 : player.Ioc)}"))
            picture.Show("DefaultHeadImg");
        IL_UIBase.SetActive(page, "HeadImg/frame", player.UseHeadBoxId == 0);
        IL_UIBase.SetActive(page, "HeadImg/headBox", player.UseHeadBoxId != 0);
        if (player.UseHeadBoxId != 0)
            IL_UIBase.SetImage(page, "HeadImg/headBox", $"HeadBox_{player.UseHeadBoxId}");
    }

    public static void ShowTitle(SceneObject page, int title)
    {
        IL_UIBase.SetActive(page, $"{Title}/TitleAnim", title != 0);
        IL_UIBase.SetActive(page, $"{Title}/TitleHint", title == 0);
        if (title != 0)
            page.Find<SkeletonImage>($"{Title}/TitleAnim")?.Play($"loop{title}", loops: true);
    }

    static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);
}
