/*
 * Lists the title signs under one window node, marks each as held, worn or locked, and sends the
 * player's choice to the server. Created hooks up the answers and the buttons, then asks for the
 * titles; TakeTitles and TakeWorn write what comes back into the shared player record and redraw.
 * The worn title lives in that record and the held ones in titleIDList, and ShowTitles draws from
 * both.
 */
namespace Game.Hall;

/// <summary>Lets the player wear one of the titles that they have earned. A title's number is the place of its sign.</summary>
public sealed class TitleChooser : IL_UIBase
{
    const string Signs = "Window/TitleItems";

    readonly List<int> titleIDList = [];

    /// <summary>The server has told which title is worn.</summary>
    public Action? OnWorn { get; set; }

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>
    /// Draws from what is known already; until the first list has come, each sign shows as locked.
    /// </summary>
    public void Open()
    {
        SceneObject.IsActive = true;
        ShowTitles();
    }

    protected override void Created()
    {
        base.Created();
        Receive<PlayerMessage.PushTitleInfo_8501>(TakeTitles);
        Receive<PlayerMessage.WearTitleResp_8502>(TakeWorn);
        RegistButtonSound("Mask", "Close");
        RegistButtonAction("Mask", Leave);
        RegistButtonAction("Window/Close", Leave);
        // The object's name serves as the title id and as the end of the animation's name: sign
        // "3" plays "loop3" and wears title 3. A child whose name isn't a whole number makes
        // int.Parse throw.
        foreach (var sign in Transform.Find(Signs)!.Children)
        {
            sign.Find("Sign")?.GetComponent<SkeletonImage>()?.Play($"loop{sign.Name}", loops: true);
            RegistButtonAction(sign, () => Wear(int.Parse(sign.Name)));
        }
        NetControl.Request(new PlayerMessage.PushTitleInfoReq_8501());
    }

    void Leave() => SceneObject.IsActive = false;

    void TakeTitles(PlayerMessage.PushTitleInfo_8501 titles)
    {
        // The message replaces the list; without clearing, a title that is gone would still count
        // as held.
        titleIDList.Clear();
        titleIDList.AddRange(titles.TitleList.Select(title => title.TitleTemplateId));
        Player.NewTitleId = titles.WearTitleTemplateId;
        ShowTitles();
        OnWorn?.Invoke();
    }

    void ShowTitles()
    {
        foreach (var sign in Transform.Find(Signs)!.Children)
        {
            var title = int.Parse(sign.Name);
            var isHeld = titleIDList.Contains(title);
            SetActive(sign.SceneObject, "Held", isHeld);
            SetActive(sign.SceneObject, "Worn", title == Player.NewTitleId);
            SetActive(sign.SceneObject, "Lock", !isHeld);
            sign.Find("Sign")?.GetComponent<SkeletonImage>()?.Color = Color.White.WithAlpha(isHeld ? 1 : .5f);
        }
    }

    void Wear(int title)
    {
        // A title that isn't held is refused before the worn one is recognised, so only a held
        // title that isn't worn reaches the server.
        if (!titleIDList.Contains(title))
            PWTool.ShowMinTips("暫未獲得稱號", canRepeat: true);
        else if (title == Player.NewTitleId)
            PWTool.ShowMinTips("已佩戴", canRepeat: true);
        else
            Pending.Send<PlayerMessage.WearTitleResp_8502>(new PlayerMessage.WearTitleReq_8502 { TitleTemplateId = title },
                [.. SceneObject.Find(Signs)!.GetComponentsBelow<Button>()]);
    }

    void TakeWorn(PlayerMessage.WearTitleResp_8502 answer)
    {
        PWTool.ShowMinTips(answer.Result > 0 ? "佩戴失敗" : "佩戴成功", canRepeat: true);
        if (answer.Result > 0)
            return;
        // The worn title changes only here, after a result of 0 or less, and to the id that the
        // answer names.
        Player.NewTitleId = answer.WearTitleTemplateId;
        ShowTitles();
        OnWorn?.Invoke();
    }
}
