/*
 * Plays a queue of new pets as a routine that the player's presses steer. ShowPanel stores the
 * settings, sizes the room and starts ShowItems, which adds a cell for each pet and halts while a
 * fine one is presented. OnCloseReward lets it go on by hiding the presentation, and OnClose only
 * sets a flag until the queue is empty. Created must have run before ShowPanel, which uses the
 * cells found there. An open summons panel decides whether calling again is possible and what it
 * costs.
 */
using System.Collections;
using Game.Data;

namespace Game.Hall;

/// <summary>Shows new pets one after the other, and stops at each fine one to present it.</summary>
public sealed class ViewPetGetPanel : PopWindowBase
{
    /// <summary>
    /// Fine is the lowest quality that is presented, "SR" in PetManager's letters. InRow is the
    /// length of a row at full size.
    /// </summary>
    const int Fine = 3, InRow = 5;
    const float Large = 1.4f, Pause = .1f, PopTime = .08f, PopScale = 1.366f;

    readonly Queue<PetMessage.MsgPet> m_DataQueue = [];
    /// <summary>
    /// Kinds already presented in this showing; filled only when _isFirst is set.
    /// </summary>
    readonly HashSet<int> _showPetList = [];
    SceneObject cells = null!, presentation = null!;
    Action? _callBack;
    bool canCallAgain, _isFirst, isCompleted, isClickClose;
    int _count;

    /// <param name="callBack">Runs when the window is gone.</param>
    /// <param name="showOnce">Whether the player can call again at once.</param>
    /// <param name="count">How many are called then, 1 or 10.</param>
    /// <param name="isFirst">Presents each kind once only.</param>
    public void ShowPanel(IReadOnlyList<PetMessage.MsgPet> pets, Action? callBack, bool showOnce, int count, bool isFirst)
    {
        _callBack = callBack;
        // Calling again goes through the summons panel, so without it the button isn't offered.
        canCallAgain = showOnce && ViewPetSummonPanel.instance != null;
        _count = count;
        _isFirst = isFirst;
        _showPetList.Clear();
        foreach (var pet in pets)
            m_DataQueue.Enqueue(pet);
        // Needs _count, which is why it comes after the settings.
        ShowAgainPrice();
        if (canCallAgain)
            DrawButtons.MakeRoom(SceneObject.Find("Panel/Detail/Close")!, SceneObject.Find("Panel/Detail/FuncBtns/OnceAgain")!);
        var isAlone = pets.Count == 1;
        cells.Transform.LocalScale = new(isAlone ? Large : MakeRoom(pets.Count));
        SceneObject.Find<RectTransform>("Panel/Detail/Band")!.ResizeHeight(pets.Count > InRow ? 456 : isAlone ? 320 : 260);
        StartILRoutine(ShowItems());
    }

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
        cells = SceneObject.Find("Panel/Detail/ItemRoot")!;
        presentation = SceneObject.Find("Panel/Reward")!;
        RegistButtonAction("Panel/Reward/Close", OnCloseReward);
        RegistButtonAction("Panel/Detail/Close", OnClose);
        RegistButtonAction("Panel/Detail/FuncBtns/Close", OnClose);
        RegistButtonAction("Panel/Detail/FuncBtns/OnceAgain", OnceAgain);
        // What the player owns may change while the window is open, so the price is drawn again.
        PlayerManager.Listen(this, (_, _) => ShowAgainPrice());
    }

    protected override void Started()
    {
        Globle.AudioManager.PlaySound("GetAward");
        var light = SceneObject.Find<SkeletonImage>("Panel/Detail/PopBG");
        light?.Play("loop1", loops: false);
        light?.Queue("loop2", loops: true);
    }

    public override void Close()
    {
        // The window closes before the callback runs, whichever button led here.
        base.Close();
        _callBack?.Invoke();
    }

    /// <summary>More pets than two rows hold stand in longer ones, and are smaller.</summary>
    float MakeRoom(int count)
    {
        var grid = cells.GetComponent<GridLayoutGroup>()!;
        var room = (RectTransform)cells.Transform;
        var (step, size) = (grid.CellSize + grid.Spacing, room.Size);
        var (inRow, scale) = (InRow, 1f);
        // Each round adds a cell to the row and shrinks the room's content until the pets fit.
        // With steps of 110, gaps of 10 and a room of 540 x 210, ten pets keep scale 1. Twelve
        // need 6 in a row: 540 / (6 * 110 - 10) = 0.83, which still gives 2 rows.
        while (inRow * RowsAt(scale) < count)
            scale = size.X / (++inRow * step.X - grid.Spacing.X);
        // Enlarged by what the scale takes away, so the room covers the same space on the screen.
        room.Resize(size / scale);
        return scale;

        // The last row needs no gap below it, so one gap is added to the height before dividing; a
        // row that fits only in part is cut off.
        int RowsAt(float scale) => (int)((size.Y / scale + grid.Spacing.Y) / step.Y);
    }

    /// <summary>The button says what the next call will take.</summary>
    void ShowAgainPrice()
    {
        if (ViewPetSummonPanel.instance is not { } summons)
            return;
        var again = SceneObject.Find("Panel/Detail/FuncBtns/OnceAgain")!;
        // Free calls count only while the summons stands on gold.
        var isFree = summons.IsGold && PetManager.HasPerFree;
        SetText(again, "Row/Text", isFree ? "免費召喚" : _count == 1 ? "召喚1次" : "召喚10次");
        SetActive(again, "Row/Tips", isFree);
        SetPlainText(again, "Row/Tips", PetManager.FreeCallsInWords);
        DrawButtons.ShowPrice(again, ViewPetSummonPanel.PriceOf(_count, summons.IsGold));
    }

    IEnumerator ShowItems()
    {
        while (m_DataQueue.TryDequeue(out var pet))
        {
            // A fine pet is presented before its cell shows, which would tell who comes.
            if (pet.Quality >= Fine && (!_isFirst || _showPetList.Add(pet.TId)))
            {
                ShowReward(pet);
                // OnCloseReward ends this wait. If ShowReward found no kind and showed nothing, it
                // ends at once.
                yield return Wait.Until(() => !presentation.IsActive);
            }
            ShowCell(pet);
            // A press on close drops the pauses, but fine pets are still presented.
            if (!isClickClose)
                yield return Wait.Seconds(Pause);
        }
        // From here on OnClose really closes, and one of the two sets of buttons is shown.
        isCompleted = true;
        SetActive(SceneObject, "Panel/Detail/Close", !canCallAgain);
        SetActive(SceneObject, "Panel/Detail/FuncBtns", canCallAgain);
    }

    void ShowCell(PetMessage.MsgPet pet)
    {
        // The first child is the template, so it has to stay in place as child 0.
        var cell = cells.Transform.GetChild(0).SceneObject.Clone(cells.Transform);
        cell.IsActive = true;
        if (ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_PET_ID, pet.TId, 0, pet.Level, 0) is { } item)
        {
            ItemKit.SetItemPropData(cell, item);
            SetActive(cell, "num", true);
            SetPlainText(cell, "num", item.m_Info);
            SetText(cell, "Info", item.m_Name);
            ReviewSystem.Instance.SetReviewContidition(
                ReviewSystem.ReviewType.Get_Pet, ReviewSystem.TriggerValueType.quality, item.m_Quality);
        }
        // The cell starts too large and shrinks to its normal size.
        cell.Transform.LocalScale = new(PopScale);
        cell.Transform.ScaleTo(1, PopTime).Eased(Easing.Linear);
    }

    void ShowReward(PetMessage.MsgPet pet)
    {
        if (!DataManager.Instance.PetTable.TryGetValue(pet.TId, out var kind))
            return;
        SetActive(SceneObject, "Panel/Detail", false);
        presentation.IsActive = true;
        SetText(presentation, "Name/Value", kind.name);
        foreach (var (name, gift) in new[] { ("Attack", pet.Atk), ("Agile", pet.Agile), ("Intelligence", pet.Intelligence) })
        {
            SetPlainText(presentation, $"Attribute/Text/{name}/Value", gift.ToString());
            SetImage(presentation, $"Attribute/Icon/{name}/Icon", PetManager.GetAttributeQuality(gift));
        }
        PetSkills.Show(presentation.Find("SkillView/Viewport/Content")!, pet.TId, pet.Level);
        presentation.Find<PetFigure>("Role/RoleImage")!.Show(kind);
    }

    /// <summary>Closes the window, or first lets the rest come without pauses.</summary>
    void OnClose()
    {
        if (isCompleted)
            Close();
        else
            isClickClose = true;
    }

    void OnCloseReward()
    {
        // Without a summons panel the whole window goes with the presentation; with one, the
        // routine continues with the pet's cell.
        if (ViewPetSummonPanel.instance == null)
        {
            Close();
            return;
        }
        presentation.IsActive = false;
        SetActive(SceneObject, "Panel/Detail", true);
    }

    void OnceAgain()
    {
        // This window closes, and its callback runs, before the summons panel makes the next call
        // with the same count.
        Close();
        if (ViewPetSummonPanel.instance is { } summons)
            summons.OnSummon(_count, summons.IsGold);
    }
}
