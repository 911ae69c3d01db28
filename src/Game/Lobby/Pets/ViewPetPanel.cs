/*
 * Draws the player's pets as a sorted, scrolling list with a sheet for the chosen one, and sends
 * the requests that raise that pet or take it along. ReloadPets takes the list from PetManager and
 * goes on through OnOrderList and UpdateView to UpdatePetData and RefreshPlayerData. The button
 * handlers only send: what has changed comes back as events, and OnPetDataEvent then reloads the
 * list, swaps in one pet or redraws the marks. These steps share _petList and _selectMsgPet, and
 * the chosen pet must be an entry of the list.
 */
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The yard behind the house: the player raises pets here and takes one along. It leads to all other places of the pets.</summary>
public sealed class ViewPetPanel : PopWindowBase
{
    const string Role = "Panel/RolePanel", FishToggle = $"{Role}/Info/Toggle";

    /// <summary>So many pets show before the list is moved.</summary>
    const int SeenAtOnce = 15;

    static readonly (string Button, string Screen)[] screens =
    [
        ("Summon", UIPath.UI_PetSummon), ("FuHua", UIPath.UI_PetHatch), ("Compose", UIPath.UI_PetCompose),
        ("DrugHouse", UIPath.UI_PetDrug), ("Release", UIPath.UI_PetRelease), ("Book", UIPath.UI_PetBook),
    ];

    List<PetMessage.MsgPet> _petList = [];
    /// <summary>
    /// Null until UpdateView picks a pet, and whenever the list is empty. Otherwise it has to be
    /// the very object in _petList, for OnUpdateList finds the chosen cell by comparing the two.
    /// </summary>
    PetMessage.MsgPet? _selectMsgPet;

    /// <summary>The best ones first.</summary>
    bool _isUpOrder = true;

    PetSheet sheet = null!;
    UIScrollControl _scrollrect = null!;
    Toggle costItemToggle = null!;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;
    static int Fish => DataManager.Instance.PetSettingTable[0].petLevelCostItem;
    static int HeldFish => ItemManager.GetItemNumber(Fish);

    /// <summary>
    /// The tick alone is not enough: RefreshPlayerData hides the toggle at 0 fish but does not
    /// untick it.
    /// </summary>
    bool IsCostItem => HeldFish > 0 && costItemToggle.IsOn;

    protected override void Created()
    {
        AutoPopWindow = false;
        base.Created();
        // The sheet, the list and the toggle are found before any listener is registered, because
        // the event handlers use all three.
        sheet = new(SceneObject.Find("Panel")!);
        _scrollrect = SceneObject.Find<UIScrollControl>("Panel/Right/ScrollView")!;
        costItemToggle = SceneObject.Find<Toggle>(FishToggle)!;
        costItemToggle.OnValueChanged.Add(_ => RefreshPlayerData());
        RegistRules("Panel/Info", "Panel/Introduce");
        foreach (var (button, screen) in screens)
            RegistButtonAction($"Panel/Bottom/{button}", () => ScreenManager.Instance.CreateMenu(screen));
        RegistButtonAction("Panel/Right/Order", () => OnOrderList(!_isUpOrder));
        RegistButtonAction($"{Role}/FuncBtn", OnPetUpLevel);
        RegistButtonAction($"{Role}/OnFightBtn", OnPetFight);
        PlayerManager.Listen(this, OnPlayerDataEvent);
        ItemManager.Listen(this, OnItemEvent);
        PetManager.Listen(this, OnPetDataEvent);
        // Both requests go out only after the listeners stand, so that no news they bring is
        // missed.
        PlayerManager.OnGetOhterPlayerInfoReq_1010(LocalPlayerData.id);
        PetManager.OnPetGetReq_8109(PetCall.Look);
    }

    protected override void Started()
    {
        base.Started();
        ReloadPets();
    }

    // ---- The list

    /// <summary>Takes the pets anew. Whoever was chosen and is still here stays chosen.</summary>
    void ReloadPets()
    {
        _petList = PetManager.GetPetList();
        // Matched by Id, since the new list may hold another object for the same pet. If the pet
        // is gone this gives null, and UpdateView picks a new one.
        _selectMsgPet = _petList.Find(pet => pet.Id == _selectMsgPet?.Id);
        var isEmpty = _petList.Count == 0;
        foreach (var part in new[] { "Left", "Right", "RolePanel" })
            SetActive(SceneObject, $"Panel/{part}", !isEmpty);
        SetActive(SceneObject, "Panel/HintText", isEmpty);
        OnOrderList(_isUpOrder);
    }

    void OnOrderList(bool isUpOrder)
    {
        _isUpOrder = isUpOrder;
        SetActive(SceneObject, "Panel/Right/Order/Down", isUpOrder);
        SetActive(SceneObject, "Panel/Right/Order/Up", !isUpOrder);
        // Quality outweighs level: quality 4 at level 1 comes before quality 3 at level 9. The Id
        // comes last to settle ties, so equal pets don't change places from one sorting to the
        // next.
        var sorted = _petList
            .OrderByDescending(pet => pet.Quality).ThenByDescending(pet => pet.Level)
            .ThenBy(pet => pet.TId).ThenBy(pet => pet.Id);
        // Either way a new list is built, so ShowLevelUp can later replace an entry without
        // touching the list that PetManager gave. The reversed order is an exact mirror, ties
        // included.
        _petList = isUpOrder ? [.. sorted] : [.. sorted.Reverse()];
        UpdateView();
    }

    void UpdateView()
    {
        RefreshPlayerData();
        SetPlainText("Panel/Right/Header/Count", string.Format(Tool.GetFont("{0}只"), _petList.Count));
        if (_petList.Count == 0)
            return;
        // Only fills an empty choice: first with the pet that is along, else with the top of the
        // list, which depends on the sort order.
        _selectMsgPet ??= _petList.Find(pet => pet.Id == Player.PetFightId) ?? _petList[0];
        _scrollrect.Open(_petList.Count, OnUpdateList);
        // Counted from 0, so the pet at index 14 is still in sight and the one at index 15 is the
        // first to move the list.
        if (_petList.IndexOf(_selectMsgPet) is >= SeenAtOnce and var place)
            _scrollrect.MoveToIndex(place);
        UpdatePetData();
    }

    void OnUpdateList(int index, SceneObject cell)
    {
        var pet = _petList[index];
        ItemKit.SetItemPropData(cell, ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_PET_ID, pet.TId, 0, pet.Level, 0)!);
        SetPlainText(cell, "Lv", $"Lv.{pet.Level}");
        SetActive(cell, "selected", pet == _selectMsgPet);
        SetActive(cell, "Fight", pet.Id == Player.PetFightId);
        RegistButtonAction(cell, "", () =>
        {
            _selectMsgPet = pet;
            // Two cells change, the one that loses the mark and the one that gains it, so the
            // visible list is redrawn and not just this cell.
            _scrollrect.RefreshLayoutUI();
            UpdatePetData();
        });
    }

    // ---- The chosen pet

    void UpdatePetData()
    {
        sheet.Show(_selectMsgPet!);
        RefreshPlayerData();
    }

    void RefreshPlayerData()
    {
        SetActive(SceneObject, FishToggle, HeldFish > 0);
        SetPlainText($"{FishToggle}/Number", Tool.NumberToUint(HeldFish));
        if (_selectMsgPet == null)
            return;
        sheet.ShowCosts(_selectMsgPet, IsCostItem ? Fish : 0);
        sheet.ShowWhetherAlong(_selectMsgPet.Id == Player.PetFightId);
    }

    void OnPetUpLevel()
    {
        var pet = _selectMsgPet!;
        if (!IsFree("當前遊戲狀態(匹配或遊戲中)不允許升級寵物."))
            return;
        var level = DataManager.Instance.PetLevelTable[pet.Quality][pet.Level];
        // Fish take the place of the gold only; the beads are checked below in either case.
        var gold = IsCostItem ? 0 : PetPrice.Gold(level, pet.Exp);
        // What a pet still costs that has learned all of its level is the server's to say.
        var (canPay, hasLearned) = (Purse.CanPay(gold), pet.Exp >= level.exp);

        // Both refusals are skipped once the experience reaches the level's exp: at 100 of 100 the
        // request goes out even with an empty purse, at 99 of 100 gold and beads must suffice.
        if (!hasLearned && !canPay)
        {
            PWTool.ShowMinTips("金幣不足", canRepeat: true);
        }
        else if (!hasLearned && Player.PetCoin < PetPrice.Beads(level, pet.Exp))
        {
            PWTool.ShowMinTips("魂玉不足", canRepeat: true);
        }
        else
        {
            // Here canPay can be false only for a pet that has learned all of its level; the
            // request then offers no jewels.
            var request = new PetMessage.PetUpLevelReq_8102
            {
                Id = pet.Id,
                IsCostItem = IsCostItem,
                IsCostJewel = canPay && Purse.TakesJewelsFor(gold),
            };
            Pending.Send<PetMessage.PetUpLevelResp_8102>(request, SceneObject.Find<Button>($"{Role}/FuncBtn")).FreeWithAnswer();
        }
    }

    /// <summary>Takes the chosen pet along, or calls it back.</summary>
    void OnPetFight()
    {
        var pet = _selectMsgPet!;
        if (!IsFree("當前遊戲狀態(匹配或遊戲中)不允許更換寵物."))
            return;
        // The same button does both: for the pet that is already along it sends Nobody, for
        // another its Id. Only taking a pet along is reported as a game event.
        var isAlong = pet.Id == Player.PetFightId;
        if (!isAlong)
            SDKMessager.GameEvent(SDKEventType.PET_ONFIGHT, new JObject { ["PET_ONFIGHT_ID"] = pet.TId });
        Pending.Send<PetMessage.PetFightResp_8107>(
            new PetMessage.PetFightReq_8107 { Id = isAlong ? PetAlong.Nobody : pet.Id }, SceneObject.Find<Button>($"{Role}/OnFightBtn"));
    }

    /// <summary>Nothing changes about the pets while the player looks for a game or plays.</summary>
    static bool IsFree(string refusal)
    {
        if (FightNotify.matchStatus == MatchStatus.None && !FightNotify.isInGame)
            return true;
        PWTool.ShowMinTips(refusal, canRepeat: true);
        return false;
    }

    // ---- News

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnPlayerDataUp)
            RefreshPlayerData();
    }

    /// <summary>
    /// Doesn't ask which item has changed; the number of fish is simply read again, as it decides
    /// the toggle and the costs.
    /// </summary>
    void OnItemEvent(DataEvent change, object? data) => RefreshPlayerData();

    void OnPetDataEvent(DataEvent change, object? data)
    {
        switch (change)
        {
            case DataEvent.OnGetPetList or DataEvent.OnPetCompose or DataEvent.OnPetAdd:
                ReloadPets();
                break;
            case DataEvent.OnPetLevelUp when data is PetMessage.PetUpLevelResp_8102 answer:
                ShowLevelUp(answer.MsgPet);
                break;
            case DataEvent.OnPetOnFight:
                _scrollrect.RefreshLayoutUI();
                RefreshPlayerData();
                break;
        }
    }

    /// <summary>
    /// Swaps the raised pet in at its old place without sorting, so the cell doesn't jump away; the
    /// next OnOrderList moves it where its new level belongs. The sound plays even if the pet is
    /// not in the list.
    /// </summary>
    void ShowLevelUp(PetMessage.MsgPet raised)
    {
        Globle.AudioManager.PlaySound("chongwushengji");
        var place = _petList.FindIndex(pet => pet.Id == raised.Id);
        if (place < 0)
            return;
        _petList[place] = raised;
        if (_selectMsgPet?.Id == raised.Id)
        {
            // Must follow the swap in _petList and come before RefreshIndex: with the old object
            // still chosen, the redrawn cell would lose its mark.
            _selectMsgPet = raised;
            UpdatePetData();
            sheet.Celebrate();
        }
        _scrollrect.RefreshIndex(place);
    }
}
