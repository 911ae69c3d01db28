/*
 * Lets the player pick the emoji to take along and buy locked ones. Opening copies the saved
 * choice into selectEmoji, from which the slots, the marks in the grid and the request to the
 * server are all made; emojiDic holds what the grid shows, in the order of its cells. A click on a
 * cell changes the list, sends it, and redraws that cell and the slots. A purchase only sends a
 * request, and the role event that follows rebuilds the grid. selectEmoji must be filled before
 * BuildGrid, which sorts by it.
 */
namespace Game.Hall;

/// <summary>All emoji on the left, those that the player takes along on the right.</summary>
public sealed class ViewEmojiEditor : PopWindowBase
{
    /// <summary>The emoji, own ones first, each with whether it is the player's.</summary>
    readonly OrderedDictionary<int, bool> emojiDic = [];
    /// <summary>
    /// Ids in the order of choosing, which is also the order of the slots. Null until Started has
    /// filled it, and Save then sends nothing, so the saved choice isn't overwritten.
    /// </summary>
    List<int>? selectEmoji;
    string _unLockEmojiId = "";

    static IReadOnlyDictionary<int, Data.EmojiData> Emoji => DataManager.Instance.RoleEmojiTable;

    static int Most => DataManager.Instance.PlayerCommonData.emojiMaxNum;

    UIScrollControl Grid => SceneObject.Find<UIScrollControl>("RoleEmoji")!;

    protected override void Started()
    {
        base.Started();
        // Ids that the table lacks are dropped, because ShowChosen looks each one up directly; the
        // cut to Most keeps the list within the slots.
        selectEmoji = [.. LocalPlayerData.player!.UseEmoji.Where(Emoji.ContainsKey).Take(Most)];
        PlayerKit.SetOwnHead(SceneObject.Find("SelectEmoji/Own")!);
        BuildGrid();
        ShowChosen();
        RoleManager.Listen(this, OnRoleEvent);
    }

    protected override void Destroyed()
    {
        Save();
        base.Destroyed();
    }

    /// <summary>
    /// With each choice, since the program may end before the window does;
    /// once more with the window, since the line may have been down.
    /// </summary>
    void Save()
    {
        if (selectEmoji != null)
            NetControl.Request(new PlayerMessage.UseEmojiReq_1107 { EmojiId = { selectEmoji } });
    }

    /// <summary>Buys an emoji, if the player can pay for it.</summary>
    public void OnClickLockEmoji(Data.EmojiData emoji)
    {
        // A gold price rules out the jewel price: 500 gold and 20 jewels in the table make a price
        // of 500 gold, and 20 jewels count only where gold is 0.
        var price = new UnlockPrice(emoji.unlockMoney, emoji.unlockMoney > 0 ? 0 : emoji.unlockJewel);
        if (!price.IsGoldEnough || !price.AreJewelsEnough)
        {
            Purse.OfferTopUp();
            return;
        }
        _unLockEmojiId = $"{emoji.id}";
        Pending.Send<PlayerMessage.UnlockEmojiResp_1106>(new PlayerMessage.UnlockEmojiReq_1106
        {
            RoleId = LocalPlayerData.player!.CreateRoleId, EmojiId = emoji.id, IsCostJewel = price.TakesJewelsForGold,
        });
    }

    void BuildGrid()
    {
        // An id can be both unlocked and free of charge; without Distinct the second Add below
        // would throw.
        var own = RoleManager.UnlockedEmoji
            .Concat(Emoji.Values.Where(IsFree).Select(emoji => emoji.id))
            .Distinct().Where(Emoji.ContainsKey);
        emojiDic.Clear();
        // True sorts after false, so descending order puts the chosen ones first. With 3, 5 and 8
        // owned and 5 chosen, the order is 5, 3, 8.
        foreach (var id in own.OrderByDescending(selectEmoji!.Contains).ThenBy(id => id))
            emojiDic.Add(id, true);
        // TryAdd leaves entries that are there already, so own emoji stay marked as own. An emoji
        // with a negative roleStar shows only if it is owned.
        foreach (var emoji in Emoji.Values.Where(emoji => emoji.roleStar >= 0))
            emojiDic.TryAdd(emoji.id, false);
        Grid.Open(emojiDic.Count, FillCell);

        static bool IsFree(Data.EmojiData emoji) => emoji is { roleStar: 0, unlockMoney: 0, unlockJewel: 0 };
    }

    void FillCell(int index, SceneObject cell)
    {
        var (id, isOwn) = emojiDic.GetAt(index);
        SetImage(cell, "Icon", Emoji[id].emoji);
        SetActive(cell, "Mask", !isOwn);
        ShowChoice(cell, id);
        RegistButtonAction(cell, "", () => Choose(id, cell));
    }

    void ShowChoice(SceneObject cell, int id)
    {
        var isChosen = selectEmoji!.Contains(id);
        SetActive(cell, "Select", isChosen);
        SetImage(cell, "", isChosen ? "表情框-已选" : "表情框-待选");
    }

    void Choose(int id, SceneObject cell)
    {
        _unLockEmojiId = "";
        if (!emojiDic.TryGetValue(id, out var isOwn))
            return;
        if (!isOwn)
        {
            PWTool.ShowMinTips("該表情尚未解鎖!", canRepeat: true);
            return;
        }

        // Remove tells whether the id was chosen: if so, the click has just taken it off; if not,
        // it is added while there is room.
        if (!selectEmoji!.Remove(id))
        {
            if (selectEmoji.Count >= Most)
            {
                PWTool.ShowMinTips("出戰表情已達上限!", canRepeat: true);
                return;
            }
            selectEmoji.Add(id);
        }

        Save();
        ShowChoice(cell, id);
        ShowChosen();
    }

    void ShowChosen()
    {
        // Places past the end of the list show as empty: with 2 chosen, places 0 and 1 are taken
        // and the rest show their background.
        Rows.Fill(SceneObject.Find("SelectEmoji/Slots")!, Enumerable.Range(0, Most), (place, slot) =>
        {
            var isTaken = place < selectEmoji!.Count;
            slot.Name = isTaken ? $"{selectEmoji[place]}" : "Item";
            SetActive(slot, "Icon", isTaken);
            SetActive(slot, "BG", !isTaken);
            if (isTaken)
                SetImage(slot, "Icon", Emoji[selectEmoji[place]].emoji);
        });
        SetText("SelectEmoji/Count", $"{selectEmoji!.Count} / {Most}");
    }

    void OnRoleEvent(DataEvent change, object? news)
    {
        if (change == DataEvent.OnGetRolelist)
            BuildGrid();
        if (change != DataEvent.OnUnLockEmoji || _unLockEmojiId == "")
            return;
        PWTool.ShowMinTips("購買成功", canRepeat: true);
        _unLockEmojiId = "";
        BuildGrid();
    }
}
