/*
 * Draws the gifts of a box or chest and, for boxes of the bag, lets the player set a number and
 * open them. The static methods create the window and then fill its fields; Started reads these,
 * so they have to be set before it runs. A press on the button goes through OnClickUse to ItemUse,
 * which later hands Open the action that shows what was given. Open keeps that action in
 * showThings while the box springs up, and Close runs it.
 */
using Game.Data;
using static Game.Data.ItemFunction;

namespace Game.Hall;

/// <summary>Shows what is in a box, and opens as many of them as the player likes.</summary>
public sealed class ViewBoxItemData : PopWindowBase
{
    const float HeightWithoutButton = 410;

    /// <summary>So long the box springs up before its things are shown.</summary>
    const float Opening = .45f;

    GameItemData box = new() { m_Quality = 1 };
    IReadOnlyList<Reward> contents = [];
    /// <summary>
    /// The gift looked at last. Every kind of box sets it, but only a choice sends it to the
    /// server.
    /// </summary>
    GameItemData? chosen;
    bool hasButton;
    Action? showThings;

    public override bool NeedEffectBG => false;

    public int SelectNum { get; private set; } = 1;

    /// <summary>
    /// The cap comes before the cast, so a count beyond the range of int becomes int.MaxValue and
    /// doesn't wrap.
    /// </summary>
    public int Total => (int)Math.Min(box.m_Count, int.MaxValue);

    Button UseButton => SceneObject.Find<Button>("Panel/UseFunc")!;

    SceneObject Cells => SceneObject.Find("Panel/Items/Viewport/Content")!;

    /// <summary>
    /// Null is no box, and m_CanUse has to be exactly 1.
    /// </summary>
    public static bool IsBox(GameItemData? data) => data is { m_FunType: Lucky or Full or Choice, m_CanUse: 1 };

    /// <summary>Whether a box can be opened without a choice.</summary>
    public static bool OpensAtOnce(GameItemData data) => IsBox(data) && data.m_FunType != Choice;

    public static void ShowBoxItemDetail(GameItemData? data, bool isShowUse)
    {
        if (data == null || ScreenManager.Instance.CreateMenu<ViewBoxItemData>("UIBoxItemData") is not { } window)
            return;
        Globle.AudioManager.PlaySound("Menu");
        window.box = data;
        // Only a thing of the bag that is usable and held at least once gets the button and the
        // counter, even if the caller asks for them.
        window.hasButton = isShowUse && data is { m_Type: ItemType.DATA_JSON_TYPE_ITEM, m_CanUse: > 0, m_Count: > 0 };
        window.contents = ItemScript.Of(data.m_Id).Gifts;
    }

    /// <summary>Shows what lies in a chest that isn't a thing of the bag. A single gift is shown with its story.</summary>
    public static void ShowChest(string name, int place, string rewards)
    {
        // A place beyond the last kind of chest takes the look and the quality of the last.
        var (gifts, kind) = (Reward.ReadAll(rewards), Math.Min(place, TeaChest.Kinds));
        if (gifts.Count < 2)
        {
            ViewItemData.ShowItemDetail(rewards);
        }
        else if (ScreenManager.Instance.CreateMenu<ViewBoxItemData>("UIBoxItemData") is { } window)
        {
            // As a box of kind Full it shows no chances, and since hasButton stays false it can
            // only be looked at.
            window.box = new() { m_Name = name, m_Icon = $"chests/chest-{kind}", m_Quality = kind, m_FunType = Full };
            window.contents = gifts;
        }
    }

    /// <summary>What has been given is shown, however the window closes.</summary>
    public override void Close()
    {
        // The action is taken out of the field before it runs, so a second Close, such as the
        // delayed one from Open after the player has closed by hand, shows nothing twice.
        base.Close();
        (var show, showThings) = (showThings, null);
        show?.Invoke();
    }

    protected override void Started()
    {
        base.Started();
        SetText("Panel/Title/Text", box.m_Name);
        ItemKit.SetItemPropData(SceneObject.Find("Panel/Box")!, box);
        // The counter below says how many there are.
        if (hasButton)
            SetActive(SceneObject, "Panel/Box/num", false);
        foreach (var kind in new[] { Lucky, Full, Choice })
            SetActive(SceneObject, $"Panel/Title_{kind}", box.m_FunType == kind);
        // The box's own text comes first, because ShowContents may replace it with that of the
        // first gift. ShowContents in turn has to run before the button is set below, as it makes
        // the first choice.
        Describe(box);
        ShowContents();

        foreach (var part in new[] { "Line", "Count", "UseFunc" })
            SetActive(SceneObject, $"Panel/{part}", hasButton);
        if (!hasButton)
            SceneObject.Find<RectTransform>("Panel")!.ResizeHeight(HeightWithoutButton);
        // What is in a box is the server's to say; only a choice needs something to choose.
        UseButton.Interactable = box.m_FunType != Choice || chosen != null;
        RegistButtonAction("Panel/UseFunc", OnClickUse);
        RegistButtonAction("Panel/Count/MinusBtn", () => SetCount(SelectNum - 1));
        RegistButtonAction("Panel/Count/AddBtn", () => SetCount(SelectNum + 1));
        SetCount(1);
    }

    void Describe(GameItemData item)
    {
        SetText("Panel/ItemInfo/Name", item.m_Name);
        SceneObject.Find<ScrollRect>("Panel/ItemInfo/Scroll View")!.NormalizedPosition = System.Numerics.Vector2.UnitY;
        SetText("Panel/ItemInfo/Scroll View/Viewport/Content/Explain", item.m_Desc);
    }

    void ShowContents()
    {
        // Only boxes of kind Lucky print chances: the list grows by the height of that line, and
        // the text below moves down as far.
        var hasChances = box.m_FunType == Lucky;
        const float ChanceHeight = 24;
        if (hasChances)
        {
            var items = SceneObject.Find<RectTransform>("Panel/Items")!;
            items.ResizeHeight(items.Size.Y + ChanceHeight);
            SceneObject.Find<RectTransform>("Panel/ItemInfo")!.AnchoredPosition -= new System.Numerics.Vector2(0, ChanceHeight);
        }
        var sum = contents.Sum(gift => gift.Weight);
        Rows.Fill(Cells, contents.Where(gift => ItemKit.TranslateItemData(gift) != null), (gift, cell) =>
        {
            var item = ItemKit.TranslateItemData(gift)!;
            ItemKit.SetItemPropData(cell, item);
            // Weights 1 and 3 give 25% and 75%; without weights, four gifts get 25% each. The sum
            // and the count take in gifts that can't be translated and so have no row.
            var chance = sum > 0 ? 100f * gift.Weight / sum : 100f / contents.Count;
            SetPlainText(cell, "Chance", hasChances ? $"{chance:0.#}%" : "");
            RegistButtonAction(cell, "", () => ViewInfo(item, cell));
            // ViewInfo sets chosen, so this holds for the first row at most. A choice thus starts
            // with a gift selected, and a box without a text shows that of a gift.
            if (chosen == null && (box.m_FunType == Choice || box.m_Desc == ""))
                ViewInfo(item, cell);
        });
    }

    void ViewInfo(GameItemData item, SceneObject cell)
    {
        chosen = item;
        Describe(item);
        foreach (var other in Cells.Transform.Children)
            SetActive(other.SceneObject, "Select", other == cell.Transform);
    }

    void SetCount(int count)
    {
        // The inner Max keeps the upper bound at 1 when there are none, since Clamp throws if it
        // lies below the lower. Of 5 boxes, a count of 6 becomes 5 and 0 becomes 1.
        SelectNum = Math.Clamp(count, 1, Math.Max(1, Total));
        SetPlainText("Panel/Count/Count/SelectNum", SelectNum.ToString());
        SetPlainText("Panel/Count/Count/Total", Total.ToString());
        SceneObject.Find<Button>("Panel/Count/MinusBtn")!.Interactable = SelectNum > 1;
        SceneObject.Find<Button>("Panel/Count/AddBtn")!.Interactable = SelectNum < Total;
    }

    void OnClickUse()
    {
        // A choice always has a chosen gift here, because Started leaves the button off without
        // one.
        var request = box.m_FunType == Choice
            ? ItemUse.Choose(box.m_Id, SelectNum, chosen!.m_Id, this, UseButton, Open)
            : ItemUse.Use(box.m_Id, SelectNum, this, UseButton, Open);
        Animate("wait");
        request.Ended += end =>
        {
            // After an answer Open goes on with the animation; after any other end the box must
            // stop waiting, if the window is still there.
            if (end != PendingEnd.Answer && this.IsAlive())
                Animate("rest");
        };
    }

    void Open(Action show)
    {
        // Added, not assigned: if a second answer comes before the window closes, the things of
        // both are shown.
        showThings += show;
        UseButton.Enabled = false;
        Animate("open");
        ILInvoke(Close, Opening);
    }

    void Animate(string clip) => SceneObject.Find<Animator>("Panel/Box")?.Play(clip);
}
