/*
 * Tests how a question is answered, then arranges seven pop-ups for one picture. AnswerQuestions
 * runs first and ends with nothing open, so that ShowAll starts from a bare lobby. The tall
 * picture size gives the pop-ups room to stand apart.
 */
using System.Numerics;
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Answers questions in every way that there is, then lays all common pop-ups side by side.</summary>
public sealed class Popups : Flow
{
    const string Question = "CW_Title_Content_Yes_Close(Clone)";

    /// <summary>
    /// Gathers the answers in the order in which the callbacks run, so a callback that is missing
    /// or runs twice changes the joined text.
    /// </summary>
    readonly List<string> heard = [];

    public override (int Width, int Height) Size => (1280, 1300);

    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        await AnswerQuestions(player);
        await ShowAll(player);
    }

    async Task AnswerQuestions(Player player)
    {
        var purchase = PWTool.ShowTips("購買", "花費 60 鑽石？", "items/jewels-2", null);
        await player.Wait(.5f);
        // The start button lies under the open question, so being able to click it would mean that
        // the question lets clicks through.
        if (player.CanClick("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame"))
            throw new InvalidOperationException("the lobby takes clicks through a question that covers it");
        purchase.Close();
        // Each answer closes the question, so it is asked anew for each way out.
        Ask();
        await player.Click($"{Question}/Panel/Ensure");
        Ask();
        await player.Click($"{Question}/Panel/Close");
        Ask();
        await player.Wait(.5f);
        await player.Press(new(Key.Escape));
        // Ensure gives "yes", Close and the escape key give "away" each, hence "yes away away".
        await player.Until(() => string.Join(' ', heard) == "yes away away", "each way out was heard once");
        // The question is gone by now, so the same key reaches the lobby and brings up Quit
        // instead.
        await player.Press(new(Key.Escape));
        await player.Until(() => player.CanClick("Quit(Clone)/Quit"), "with nothing open, the back key asks whether to leave");
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees("Quit(Clone)"), "a second press takes the question back");

        void Ask() => PWTool.ShowTips("提示", "再來一局？", Alignment.MiddleCenter, () => heard.Add("yes"), () => heard.Add("away"));
    }

    static async Task ShowAll(Player player)
    {
        (PopWindowBase Window, Vector2 Middle)[] windows =
        [
            (PWTool.ShowTips("是否使用改名卡，\n把名字改為「灣仔小茶」？"), new(-300, 460)),
            (PWTool.ShowTips("暫無VIP特權，\n是否立即前往購買VIP特權禮包？", Alignment.MiddleCenter, true, false, new BtnInfo { tagStr = "立即前往" }),
                new(300, 460)),
            (PWTool.ShowTips("購買", "花費 60 鑽石，\n購買換桌券 5 張？", "items/jewels-2", null), new(-300, 140)),
            (PWTool.ShowTips("即將進入牌桌", 5, null), new(300, 200)),
            (PWTool.ShowWraningTips("本場底分較高，\n確定入座？", true, "", null, null), new(-360, -250)),
            (PWTool.ShowTips("功能即將開放，敬請期待", Alignment.MiddleCenter), new(300, 40)),
            (Open("UIGameNotice"), new(220, -280)),
        ];
        // The common background is switched off and a plain ground laid in its place, since one
        // backdrop has to serve all the windows.
        ScreenManager.Instance.DisplayCommonBG(false);
        var ground = new SceneObject("Ground", UIRoot.Instance.LV2, hasRect: true).AddComponent<Image>();
        ground.RectTransform.Fill();
        ground.Color = Color.Parse("#0A201F");
        foreach (var (window, middle) in windows)
        {
            // Each window loses its own mask, which would otherwise lie over its neighbours, and
            // moves to its place: (-300, 460) and (300, 460) stand side by side in one row.
            ScreenManager.Instance.SetLayout(window.Container, true);
            window.Container.Find("Mask")!.IsActive = false;
            ((RectTransform)window.Container.Transform).AnchoredPosition = middle;
        }
        await player.Wait(1);

        static PopWindowBase Open(string name) => ScreenManager.Instance.CreateMenu<PopWindowBase>(name)!;
    }
}
