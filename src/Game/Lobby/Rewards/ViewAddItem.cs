using System.Collections;
using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>Shows what the player has got, one thing after the other. Every feature ends here that gives something away.</summary>
public sealed class ViewAddItem : PopWindowBase
{
    const int RowsInView = 3;
    const float Pause = .1f, PopTime = .08f, PopScale = 1.5f;

    readonly List<GameItemData> items = [];
    ScrollRect list = null!;
    bool isCompleted, isHurried;

    /// <summary>What the player can do again at once; with it the window has a button for that.</summary>
    public Action? OnceAgain { get; set; }

    /// <summary>What doing it again takes.</summary>
    public IEnumerable<Reward> Price { get; set; } = [];

    /// <summary>Runs after the window has closed, whichever way.</summary>
    public Action? callBack { get; set; }

    protected override bool EnableCloseMask => true;

    /// <summary>Adds a reward, before the window starts.</summary>
    public void AddItem(GameItemData data) => items.Add(data);

    /// <summary>Companions among the rewards are presented when the player has seen them all.</summary>
    public override void Close()
    {
        base.Close();
        var roles = items.Where(item => item.m_Type == ItemType.DATA_JSON_TYPE_ROLE).Select(item => item.m_Id).ToList();
        if (roles.Count > 0)
            ScreenManager.Instance.CreateMenu<Hall.ViewAddRole>(UIPath.UI_AddRole)?.AddRoleRange(roles);
        if (items is [{ m_Type: ItemType.DATA_JSON_TYPE_SKILL_CARD }])
            RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_PACKETAGE_SKILL, 0);
        else if (items.Count == 10)
            RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_ACTIVITY_NIUDAN, 0);
        callBack?.Invoke();
    }

    protected override void Created()
    {
        // The window brings a darker ground of its own.
        StartToShowBG = false;
        base.Created();
        list = SceneObject.Find<ScrollRect>("Panel/Scroll View")!;
    }

    protected override void Started()
    {
        base.Started();
        Globle.AudioManager.PlaySound("GetAward");
        RegistButtonAction("Panel/Close", Leave);
        RegistButtonAction("Panel/FuncBtns/Close", Leave);
        RegistButtonAction("Panel/FuncBtns/OnceAgain", () =>
        {
            OnceAgain?.Invoke();
            Close();
        });

        var again = SceneObject.Find("Panel/FuncBtns/OnceAgain")!;
        DrawButtons.ShowPrice(again, Price);
        if (OnceAgain != null)
            DrawButtons.MakeRoom(SceneObject.Find("Panel/Close")!, again);
        if (OnceAgain == null && items.Where(ViewBoxItemData.OpensAtOnce).ToList() is [var box])
        {
            OfferToOpen(box);
            // The bag may hear of the box after the player.
            ItemManager.Listen(this, (_, _) => OfferToOpen(box));
        }

        var light = SceneObject.Find<SkeletonImage>("PopBG");
        light?.Play("loop1", loops: false);
        light?.Queue("loop2", loops: true);
        StartILRoutine(ShowItems(MakeCells()));
    }

    /// <summary>Who has got one box, alone or among other things, sees at once what is in it, without a walk to the bag.</summary>
    void OfferToOpen(GameItemData box)
    {
        var open = SceneObject.Find<RectTransform>("Panel/Open")!;
        var close = SceneObject.Find<RectTransform>("Panel/Close")!;
        if (open.SceneObject.IsActive || ItemManager.GetItemNumber(box.m_Id) < box.m_Count)
            return;
        close.AnchoredPosition -= new Vector2(open.AnchoredPosition.X, 0);
        open.SceneObject.IsActive = true;
        RegistButtonAction("Panel/Open", () =>
        {
            ItemUse.Use(box.m_Id, (int)box.m_Count);
            Close();
        });
    }

    /// <summary>Closes the window, or first shows at once what is still to come.</summary>
    void Leave()
    {
        if (isCompleted)
            Close();
        else
            isHurried = true;
    }

    IEnumerator ShowItems(List<Transform> cells)
    {
        foreach (var cell in cells)
        {
            cell.SceneObject.IsActive = true;
            cell.LocalScale = new(PopScale);
            cell.ScaleTo(1, PopTime).Eased(Easing.Linear);
            list.NormalizedPosition = Vector2.Zero;
            if (!isHurried)
                yield return Wait.Seconds(Pause);
        }
        isCompleted = true;
        SetActive(SceneObject, "Panel/Close", OnceAgain == null);
        SetActive(SceneObject, "Panel/FuncBtns", OnceAgain != null);
    }

    /// <summary>Lays all cells out, hidden, and makes the band as high as they need.</summary>
    List<Transform> MakeCells()
    {
        var pattern = list.Content!.Find(items.Count == 1 ? "Only" : "Item")!;
        var size = ((RectTransform)pattern).Size.X;
        var inRow = Math.Min(items.Count, items.Count is 5 or 10 ? 5 : 6);
        var (step, line) = (size + 28, size + 50);

        var cells = new List<Transform>();
        foreach (var (index, item) in items.Index())
        {
            var cell = pattern.SceneObject.Clone(list.Content);
            ItemKit.SetItemPropData(cell, item);
            SetText(cell, "Info", item.m_Name);
            SetButtonAction(cell, "", () => ViewItemData.ShowPropDetail(item, isShowUse: false));
            var (row, column) = Math.DivRem(index, inRow);
            ((RectTransform)cell.Transform).AnchoredPosition += new Vector2((column - (inRow - 1) / 2f) * step, -row * line);
            cells.Add(cell.Transform);
        }

        var rows = inRow == 0 ? 0 : (items.Count + inRow - 1) / inRow;
        list.Content.ResizeHeight(rows * line);
        SceneObject.Find<RectTransform>("Panel")!.ResizeHeight(58 + Math.Min(rows, RowsInView) * line + (items.Count > 1 ? 4 : 12));
        SceneObject.Find<RectMask2D>("Panel/Scroll View/Viewport")!.Enabled = rows > RowsInView;
        return cells;
    }
}
