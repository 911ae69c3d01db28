/*
 * Lists the things of the bag that give experience, and shows how far the chosen ones would raise
 * the player. Started asks for the bag, and each answer makes GetPropData build the books anew and
 * InitProp their rows. Every press changes IsChosen or Count of some books and ends in Refresh,
 * which redraws the rows and passes the total to ShowUpgrade. OnEnSure sends the choice through
 * ItemUse.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Lets the player choose among the things that teach, and says how far they lead.</summary>
public sealed class ViewPropSystem : PopWindowBase
{
    const string List = "Panel/ExpItemRoot", Filters = "Panel/Class", All = "0";

    readonly List<Book> books = [];
    string DefaultUpgradeTips = "";

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>
    /// Relies on the table listing its levels in ascending order.
    /// </summary>
    static PlayerLvData TopLevel => DataManager.Instance.PlayerLvTable.Values.Last();

    Button UseButton => SceneObject.Find<Button>("Panel/Ensure")!;

    /// <summary>
    /// The pattern has to be read before ShowUpgrade first writes over the same text.
    /// </summary>
    protected override void Created()
    {
        base.Created();
        // The player's language already, with XX and X in the place of numbers.
        DefaultUpgradeTips = SceneObject.Find<Text>("Panel/UpgradeTex")!.Content;
    }

    protected override void Started()
    {
        base.Started();
        // Registered before the request goes out, so that its answer finds a receiver.
        Receive<ItemMessage.GetItemBackpackResp_4401>(GetPropData);
        NetControl.Request(new ItemMessage.GetItemBackpackReq_4401());
        foreach (var filter in SceneObject.Find(Filters)!.Transform.Children)
            RegistButtonAction(filter, () => OnToggleChange(filter.Name));
        RegistButtonAction("Panel/GetExpItem", () =>
        {
            ViewSummon.Open(ViewSummon.SummonType.JiNengNiuDan);
            Close();
        });
        RegistButtonAction("Panel/Ensure", OnEnSure);
        Refresh();
    }

    /// <summary>Takes the bag as it is now. What was chosen stays chosen, as far as it is still there.</summary>
    void GetPropData(ItemMessage.GetItemBackpackResp_4401 bag)
    {
        // ToDictionary throws on a repeated key, so the bag may list each item only once.
        var before = books.ToDictionary(book => book.Item.id);
        books.Clear();
        // The sort is stable, so books of one level stand in the reverse order of the bag. Levels
        // are compared as text.
        books.AddRange(bag.MsgItemData
            .Where(held => held.ItemNum > 0
                && DataManager.Instance.ItemTable.TryGetValue(held.ItemId, out var row) && row.funType == ItemFunction.Experience)
            .Select(held => new Book(DataManager.Instance.ItemTable[held.ItemId], held.ItemNum))
            .Reverse().OrderByDescending(book => book.Level, StringComparer.Ordinal));
        foreach (var book in books)
        {
            // With 5 chosen and only 3 left, the count becomes 3. Books that are new keep a count
            // of 1 and aren't chosen.
            if (before.GetValueOrDefault(book.Item.id) is { } old)
                (book.Count, book.IsChosen) = (Math.Min(old.Count, book.Owned), old.IsChosen);
        }
        // Refresh draws into the cells that InitProp hands to the books, so this order matters.
        InitProp();
        Refresh();
    }

    void InitProp()
    {
        Rows.Fill(SceneObject.Find(List)!, books, (book, cell) =>
        {
            book.Cell = cell;
            cell.Name = $"{book.Item.id}";
            if (ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, book.Item.id, 0, 0, 0) is { } item)
                ItemKit.SetItemPropData(cell.Find("Icon")!, item);
            SetImage(cell, "Level", $"Font_{(Config.TextLanguage == TextLanguage.Simplified ? "J" : "F")}_{book.Level}阶");
            SetText(cell, "Name", book.Item.name);
            SetText(cell, "Exp", Tool.GetFont("经验值：") + Number(book.Experience));
            SetText(cell, "Count/num", $"{TextLanguage.Choose("拥有", "擁有")}{Number(book.Owned)}{TextLanguage.Choose("个", "個")}");
            RegistButtonAction(cell, "TriggerArea", () => Choose(book, !book.IsChosen));
            RegistButtonAction(cell, "Frame/add", () => SetPropCount(book, book.Count + 1));
            RegistButtonAction(cell, "Frame/reduce", () => SetPropCount(book, book.Count - 1));
        });
        // Filters are named after the levels they select; one without any books is hidden.
        foreach (var filter in SceneObject.Find(Filters)!.Transform.Children)
            filter.SceneObject.IsActive = filter.Name == All ? books.Count > 0 : books.Exists(book => book.Level == filter.Name);
    }

    void Choose(Book book, bool isChosen)
    {
        book.IsChosen = isChosen;
        Refresh();
    }

    /// <summary>Whoever takes away the last one gives up the whole kind.</summary>
    void SetPropCount(Book book, long count)
    {
        // From a count of 1, one less gives 0: the book is no longer chosen, but its count stays 1
        // for the next time. Clamp needs Owned to be at least 1, which GetPropData sees to.
        book.IsChosen = count > 0;
        book.Count = Math.Clamp(count, 1, book.Owned);
        Refresh();
    }

    void OnToggleChange(string level)
    {
        var chosen = books.Where(book => level == All || book.Level == level).ToList();
        // If one of two books is not yet full, a press chooses both with all their pieces; the
        // next press drops both and leaves their counts alone.
        var isFull = chosen.TrueForAll(book => book.IsFull);
        foreach (var book in chosen)
            (book.IsChosen, book.Count) = (!isFull, isFull ? book.Count : book.Owned);
        Refresh();
    }

    void Refresh()
    {
        foreach (var book in books)
        {
            SetImage(book.Cell, "", book.IsChosen ? "row-on" : "row");
            SetActive(book.Cell, "Frame", book.IsChosen);
            SetActive(book.Cell, "Level", !book.IsChosen);
            SetActive(book.Cell, "Count", !book.IsChosen);
            SetPlainText(book.Cell, "Frame/num", $"{Number(book.Count)}/{Number(book.Owned)}");
            // Only adding has a limit here; taking away the last piece is allowed and drops the
            // book.
            book.Cell.Find<Button>("Frame/add")!.Interactable = book.Count < book.Owned;
        }
        foreach (var filter in SceneObject.Find(Filters)!.Transform.Children)
        {
            // All is true of an empty sequence, hence the check for an empty list; a single filter
            // without books has been hidden by InitProp.
            SetActive(filter.SceneObject, "Checkmark",
                books.Count > 0 && books.Where(book => filter.Name == All || book.Level == filter.Name).All(book => book.IsFull));
        }
        ShowUpgrade(books.Where(book => book.IsChosen).Sum(book => book.Count * book.Experience));
    }

    void ShowUpgrade(long total)
    {
        if (Player.Lv >= TopLevel.lv)
        {
            SetText("Panel/UpgradeTex", "已滿級");
            return;
        }
        var levels = DataManager.Instance.PlayerLvTable;
        // What is still missing to the next level; a missing row or more experience than the row
        // asks for gives 0.
        var needed = Math.Max(0, (levels.GetValueOrDefault(Player.Lv)?.exp ?? 0) - Player.Exp);
        // XX has to go first, or the second Replace would break it up into two single X. The
        // inserted markup holds no capital X, so it stays whole.
        var text = DefaultUpgradeTips.Replace("XX", Mark(needed)).Replace("X", Mark(total));
        // Exactly enough brings the level, too.
        if (total > 0 && total >= needed)
        {
            var level = Player.Lv + 1;
            // Each step pays for one more level out of what is left. At level 5 with 40 needed and
            // 200 chosen, 160 remain at level 6; if that costs 100, 60 remain at 7, and if 7 costs
            // 120, the loop ends there. A level without a row costs nothing.
            for (var rest = total - needed; level < TopLevel.lv && (rest -= levels.GetValueOrDefault(level)?.exp ?? 0) >= 0;)
                level++;
            text += level < TopLevel.lv
                ? $"　{TextLanguage.Choose("可升级到", "可升級到")} <color=red>{Number(level)}</color> {TextLanguage.Choose("级", "級")}"
                : $"　{TextLanguage.Choose("已到达最大经验值", "已到達最大經驗值")}";
        }
        SetText("Panel/UpgradeTex", text);

        static string Mark(long number) => $" <color=#ff5a00>{Number(number)}</color> ";
    }

    void OnEnSure()
    {
        var chosen = books.Where(book => book.IsChosen).ToList();
        if (chosen.Count == 0)
        {
            PWTool.ShowMinTips("請先添加經驗物品", canRepeat: true);
            return;
        }
        // The top level alone is no reason to refuse: books can be read until its experience is
        // full, too.
        if (Player.Lv >= TopLevel.lv && Player.Exp >= TopLevel.exp)
        {
            PWTool.ShowMinTips("角色已滿級", canRepeat: true);
            return;
        }
        var used = chosen.Select(book => new ItemMessage.MsgItemData { ItemId = book.Item.id, ItemNum = book.Count });
        ItemUse.Read(used, UseButton).Ended += end =>
        {
            // Without an answer the window stays open with its choice, so the player can try
            // again.
            if (end == PendingEnd.Answer && this.IsAlive())
                Close();
        };
    }

    static string Number(long value) => value.ToString();

    /// <summary>A kind of things that teach, and how many of them the player wants to use.</summary>
    sealed class Book(ItemData item, long owned)
    {
        public ItemData Item => item;
        public long Owned => owned;
        public long Experience { get; } = ItemScript.Of(item.id).Experience;

        /// <summary>What stands in the name behind "Lv".</summary>
        public string Level { get; } = item.name.Split('v') is [_, var level, ..] ? level : "";

        /// <summary>
        /// Stays between 1 and Owned, also while the book isn't chosen; whoever adds up counts has
        /// to look at IsChosen first.
        /// </summary>
        public long Count { get; set; } = 1;
        public bool IsChosen { get; set; }
        public bool IsFull => IsChosen && Count == owned;
        /// <summary>
        /// Null until InitProp has filled the row.
        /// </summary>
        public SceneObject Cell { get; set; } = null!;
    }
}
