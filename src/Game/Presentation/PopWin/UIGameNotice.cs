/*
 * Shows a notice in a scrolled view, with a built-in text until Content is set anew, and two links
 * whose addresses come from the common player data. Its close button quits through the SDK and
 * then ends the application.
 */
using System.Numerics;

namespace Game;

/// <summary>Says that the servers are being looked after. There is nothing more to do then: closing it ends the program.</summary>
public sealed class UIGameNotice : PopWindowBase
{
    const string View = "Panel/NoticeView/Viewport/Notice";
    const string Notice =
        "親愛的玩家們：\n\n為給大家提供更好的遊戲體驗，《銀杏牌局》現進行全服停機維護，期間不能進入遊戲，維護具體詳情可在相關頁面查看。";

    public string Content
    {
        set
        {
            SetText($"{View}/Text", value);
            // Puts the scrolled node back at its origin, so that a new text isn't met halfway
            // down.
            SceneObject.Find<RectTransform>(View)?.AnchoredPosition = Vector2.Zero;
        }
    }

    protected override void Created()
    {
        base.Created();
        Content = Notice;
    }

    protected override void Started()
    {
        base.Started();
        var settings = DataManager.Instance.PlayerCommonData;
        RegistButtonAction("Panel/Close", Quit);
        ShowLink("Link", settings.platformURL);
        ShowLink("Link_1", settings.CommunityURl);
    }

    void ShowLink(string name, string address)
    {
        RegistButtonAction($"{View}/{name}", () => Browser.Open(address));
        // A link with an empty address is hidden.
        SetActive(SceneObject, $"{View}/{name}", address != "");
    }

    static void Quit()
    {
        SDKMessager.Quit();
        Application.Quit();
    }
}
