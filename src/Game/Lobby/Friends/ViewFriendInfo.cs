/*
 * Draws the card of one player under three tabs, from a record that is asked for once and then
 * kept by id. ShowPlayerInfo sets playerId and either draws the kept record or asks; the answer
 * reaches OnPlayerEvent, which stores it and goes on to ShowAgain. That draws the head of the card
 * and hands the tabs OnClickLabel, which fills the chosen page. News about friends and roles only
 * refreshes the head, except that a sent wish also asks for the record anew. playerId says who is
 * meant, mOtherPlayerData whose record is there; the latter is null while the former waits for an
 * answer.
 */
using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>The card of a friend beside the list: who they are, what they were given, and what they wish for.</summary>
public sealed class ViewFriendInfo : IL_UIBase
{
    const string Info = "Panel/PlayerInfo", Detail = "Panel/Page/Detail";
    const string Focus = $"{Info}/OtherMsg/Btns/Focus", Follow = $"{Focus}/Enable", Part = $"{Focus}/Disable";
    const string Gift = "Panel/Page/Gift/Viewport/Content/Gift", Wish = "Panel/Page/Wish";
    const int FewestSkills = 5, CardsOfHand = 5;

    /// <summary>
    /// Records by player id. Their Concern is kept without the player's own share, which
    /// UpdatePlayerInfo adds again by the relation of the moment.
    /// </summary>
    readonly Dictionary<string, PlayerMessage.MsgOhterPlayer> _ohterPlayerInfoDic = [];
    PlayerMessage.MsgOhterPlayer? mOtherPlayerData;
    string playerId = "";

    /// <summary>Shows somebody, as soon as the server has told who that is; it is asked once.</summary>
    public void ShowPlayerInfo(string playId)
    {
        // Must be set before asking, because OnPlayerEvent compares the answer with it.
        playerId = playId;
        mOtherPlayerData = _ohterPlayerInfoDic.GetValueOrDefault(playId);
        if (mOtherPlayerData == null)
            Ask();
        else
            ShowAgain();
    }

    /// <summary>The card before stays until the new one comes. If none comes, nobody may take it for theirs.</summary>
    void Ask()
    {
        // The watch begins before the request goes out, so that it covers the whole wait.
        Pending.Watch<PlayerMessage.GetOhterPlayerInfoResp_1010>().Ended += end =>
        {
            // The card is hidden only if no answer came, no record has been found for the present
            // playerId meanwhile, and the component still lives.
            if (end == PendingEnd.Answer || mOtherPlayerData != null || !this.IsAlive())
                return;
            SetActive(SceneObject, Info, false);
            foreach (var page in SceneObject.Find("Panel/Page")!.Transform.Children)
                page.SceneObject.IsActive = false;
        };
        PlayerManager.OnGetOhterPlayerInfoReq_1010(playerId);
    }

    protected override void Created()
    {
        base.Created();
        // The buttons are wired once for all players: the actions read playerId or
        // mOtherPlayerData at the click, not now.
        RegistButtonAction(Follow, () => FriendManager.Follow(playerId, SceneObject.Find<Button>(Follow)));
        RegistButtonAction(Part, () => FriendManager.Part(playerId, SceneObject.Find<Button>(Part)));
        RegistButtonAction($"{Info}/OtherMsg/Btns/Report", () =>
        {
            if (mOtherPlayerData is { } player)
                ViewReport.Open(player.Name, player.Id);
        });
        RegistButtonAction($"{Gift}/WeekTitle/Votes", () =>
        {
            if (mOtherPlayerData is { } player)
                ViewVoteList.ShowVoteList(player.Id, player.Name, player.Voite);
        });
        PlayerManager.Listen(this, OnPlayerEvent);
        FriendManager.Listen(this, OnFriendEvent);
        RoleManager.Listen(this, OnRoleEvent);
    }

    void OnPlayerEvent(DataEvent change, object? news)
    {
        if (news is not PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer: { } told })
            return;
        var player = PlayerManager.RecordOf(playerId, news) ?? told;
        // Whether the player is one of the followers may change while the card is open.
        player = new(player) { Concern = player.Concern - Share(player.Id) };
        // Stored before the check below, so a late answer about somebody chosen earlier isn't
        // drawn over the present card but is ready for the next click.
        _ohterPlayerInfoDic[player.Id] = player;
        if (player.Id != playerId)
            return;
        mOtherPlayerData = player;
        ShowAgain();
    }

    void ShowAgain()
    {
        SetActive(SceneObject, Info, true);
        UpdatePlayerInfo();
        SceneObject.Find<Tabs>("Panel/Label")!.Open(OnClickLabel);
    }

    void OnClickLabel(string label)
    {
        // Without a record there is nothing to fill the pages with; ShowAgain opens the tabs once
        // it is there.
        if (mOtherPlayerData is not { } player)
            return;

        // The companion stays beside all pages.
        foreach (var page in SceneObject.Find("Panel/Page")!.Transform.Children)
            page.SceneObject.IsActive = page.Name == "Detail" || page.Name == label;
        // Detail stays active under all tabs, so what belongs to it alone is switched off piece by
        // piece. The role and pet below are drawn for any tab.
        foreach (var part in new[] { "GameInfo", "OtherInfo", "RoleInfo/Skill" })
            SetActive(SceneObject, $"{Detail}/{part}", label == "Detail");

        ShowRole(player.MsgRole);
        ShowPet(player);
        switch (label)
        {
            case "Detail":
                RefreshDetail(player);
                break;
            case "Gift":
                RefreshGift(player);
                break;
            case "Wish":
                RefreshWish(player);
                break;
        }
    }

    void UpdatePlayerInfo()
    {
        if (mOtherPlayerData is not { } player)
            return;
        PlayerKit.SetHead(SceneObject.Find($"{Info}/HeadImg")!, player.Ioc, player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
        SetPlainText($"{Info}/Name/msg", player.Name);
        SetPlainText($"{Info}/OtherMsg/Info/ID/msg", player.Id);
        // If the server counts 12 while the player follows this person, the record keeps 11 and 12
        // is shown. After parting, Share gives 0 and 11 is shown without a new request. Negative
        // results show as 0.
        SetText($"{Info}/OtherMsg/Info/Focus/Text", InDigits(Math.Max(0, player.Concern + Share(player.Id))));
        SetText($"{Info}/OtherMsg/Info/Report/Text", InDigits(player.ComplaintCount));
        ShowRelation();
    }

    /// <summary>What the player adds to somebody's followers.</summary>
    internal static int Share(string playerId) => FriendManager.GetFriendType(playerId) == RelationType.Followed ? 1 : 0;

    static string InDigits(long number) => number.ToString();

    // ---- Following

    void ShowRelation()
    {
        // Exactly one of Follow and Part is active, and a blacklisted person shows neither, since
        // their parent Focus is off.
        var relation = FriendManager.GetFriendType(playerId);
        SetActive(SceneObject, Focus, relation != RelationType.Blacklisted);
        SetActive(SceneObject, Follow, relation != RelationType.Followed);
        SetActive(SceneObject, Part, relation == RelationType.Followed);
    }

    void OnFriendEvent(DataEvent change, object? answer)
    {
        // Who has begun to follow the player changes nothing on this card.
        if (change != DataEvent.OnNewFs)
            UpdatePlayerInfo();
    }

    void OnRoleEvent(DataEvent change, object? news)
    {
        UpdatePlayerInfo();
        if (change != DataEvent.OnSendWish)
            return;
        // The kept record is out of date once a wish was given; the answer replaces it in
        // OnPlayerEvent and draws the card again.
        PlayerManager.OnGetOhterPlayerInfoReq_1010(playerId);
        // A card that lies over the list says it by itself.
        if (ScreenManager.Instance.FindMenu<ViewPersionSystem>() == null)
            PWTool.ShowMinTips(Tool.GetFont("赠送成功"), canRepeat: true);
    }

    // ---- Who they are

    void RefreshDetail(PlayerMessage.MsgOhterPlayer player)
    {
        // Each name is the element under GameInfo that takes the text. The win rate is guarded
        // against a week without games: 0 games give 0%, 3 wins in 8 give 37.50%.
        foreach (var (element, value) in new[]
        {
            ("Gold", Tool.NumberToUint(player.Money)),
            ("Cup", InDigits(player.TotalTrophyNum)),
            ("Association", player.MsgAssociation?.AssociationName is { Length: > 0 } name ? name : "—"),
            ("TotalMatch", InDigits(player.SumJuNum)),
            ("WinRate", player.WeekJuNum < 1 ? "0%" : $"{player.WeekWinJuNum * 100f / player.WeekJuNum:0.00}%"),
            ("JiPoShu", InDigits(player.BreakdownCount)),
            ("TopMoney", Tool.NumberToUint(player.OneJuMoney)),
            ("MLValue", InDigits(player.Glamour)),
            ("GongXian", Tool.NumberToUint(player.Contribution)),
        })
            SetPlainText($"{Detail}/GameInfo/{element}/msg", value);
        TrophyCup.ShowLevel(SceneObject.Find($"{Detail}/GameInfo/Cup")!, player.TotalTrophyNum);
        ShowBestHand(player.MsgDaHuPaiData);
    }

    void ShowRole(PlayerMessage.MsgRole? role)
    {
        const string Role = $"{Detail}/RoleInfo";
        // Comes before the return below, so that without a role the slots are emptied instead of
        // keeping the last person's cards.
        ShowSkills(role?.MsgSkillCardGrooves ?? []);
        var row = DataManager.Instance.RoleTable.GetValueOrDefault(role?.Id ?? 0);
        foreach (var part in new[] { "HeadImg/img", "RoleName" })
            SetActive(SceneObject, $"{Role}/{part}", row != null);
        SetActive(SceneObject, $"{Role}/Tmp", row != null && role!.LastTime > 0);
        if (role == null || row == null)
            return;
        SceneObject.SetFigure($"{Role}/HeadImg/img", role.Id, "lobby_");
        SetImage(SceneObject, $"{Role}/RoleName/Who/frame", $"quality_{Tool.RoleQuality2String(row.quality)}");
        SetText($"{Role}/RoleName/Who/frame/Text", Tool.RoleQuality2String(row.quality));
        SetText($"{Role}/RoleName/Who/Name", row.name);
        StarRow.Show(SceneObject.Find($"{Role}/RoleName/Stars")!, Tool.GetRoleStar(role.Star, row.quality));
    }

    void ShowSkills(IReadOnlyList<PlayerMessage.MsgSkillCardGrooves> grooves)
    {
        var slots = SceneObject.Find($"{Detail}/RoleInfo/Skill")!;
        // At least FewestSkills slots are laid out: 2 grooves give five slots, the last three
        // without Info, and 7 grooves give seven. ElementAtOrDefault yields null beyond the end.
        Rows.Fill(slots, Enumerable.Range(0, Math.Max(FewestSkills, grooves.Count)), (place, slot) =>
        {
            var card = grooves.ElementAtOrDefault(place)?.Skill;
            var item = card == null ? null : Tool.GetAwardData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card.TemplateId, 1, card.Lv, 0);
            SetActive(slot, "Info", item != null);
            if (item == null)
                return;
            ItemKit.SetItemPropData(slot.Find("Info")!, item);
            slot.SetButtonAction("Info", () => ViewItemData.ShowPropDetail(item, isShowUse: false));
        });
    }

    void ShowPet(PlayerMessage.MsgOhterPlayer player)
    {
        const string Pet = $"{Detail}/PetInfo";
        // The table row decides whether a pet is shown. The pet's own data may be missing even
        // then, which gives level 1 and no attributes.
        var isThere = DataManager.Instance.PetTable.TryGetValue((int)player.PetFightTId, out var row);
        SetActive(SceneObject, Pet, isThere);
        if (!isThere)
            return;
        SetImage(SceneObject, $"{Pet}/Img", row!.icon);
        SetText($"{Pet}/Lv", $"Lv.{player.Pet?.Level ?? 1}");
        SetActive(SceneObject, $"{Pet}/Attribute", player.Pet != null);
        if (player.Pet is { } gifts)
            PetMarks.Show(SceneObject.Find($"{Pet}/Attribute")!, gifts.InitAtk, gifts.InitAgile, gifts.InitIntelligence);
    }

    /// <summary>
    /// The best hand that the player has laid, as one reads it on the table.
    /// It may come as a group. Its last card has a place of its own, and may lie among the others as well.
    /// </summary>
    void ShowBestHand(PlayerMessage.MsgDaHuPaiData? best)
    {
        SetText($"{Detail}/OtherInfo/CardRecord/msg",
            best != null && DataManager.Instance.HisTypeTable.TryGetValue(best.HisType, out var kind) ? kind.desc : "");
        // Cards are joined in the order groups, MJ, HuPai and cut at five before they are sorted.
        // With four cards ahead of it HuPai takes the fifth place; with five it is cut off.
        // Without a best hand, or with HisType 0, the list is empty and None is shown.
        var cards = best is { HisType: > 0 }
            ? CardOrder.OnTable(
                best.MsgPaiGroupInfo.SelectMany(ViewPaiJuDetail.FacesOf).Concat(best.MJ).Append(best.HuPai).Take(CardsOfHand)
                    .Select(card => new MsgDataMessage.UseCardData { Card = card, AsCard = card }),
                (CardCategory)best.HisType)
            : [];
        SetActive(SceneObject, $"{Detail}/OtherInfo/None", cards.Count == 0);
        Rows.Fill(SceneObject.Find($"{Detail}/OtherInfo/PanXing")!, cards, (card, picture) => picture.SetImage("", $"mj_{card.Card}"));
    }

    // ---- What they were given, and what they wish for

    void RefreshGift(PlayerMessage.MsgOhterPlayer player)
    {
        SetText($"{Gift}/WeekTitle/Number", InDigits(player.WeekCharm));
        ShowGifts($"{Gift}/WeekContent", player.MsgWeekGiftData);
        // The gifts of the week are shown in any case, those of all time only while GiftShow is 0.
        SetActive(SceneObject, $"{Gift}/AllTitle", player.GiftShow == 0);
        SetActive(SceneObject, $"{Gift}/AllContent", player.GiftShow == 0);
        SetText($"{Gift}/AllTitle/Number", InDigits(player.Charm));
        ShowGifts($"{Gift}/AllContent", player.MsgGiftData);
    }

    /// <summary>
    /// Gifts for which no item data is found are left out, so there may be fewer cells than gifts.
    /// </summary>
    void ShowGifts(string path, IEnumerable<PlayerMessage.MsgGiftData> gifts) => Rows.Fill(
        SceneObject.Find(path)!,
        gifts.Select(gift => Tool.GetAwardData(ItemType.DATA_JSON_TYPE_ITEM, gift.ItemId, gift.ItemNum, 0, 0)).OfType<GameItemData>(),
        (item, cell) => ItemKit.SetItemPropData(cell, item));

    void RefreshWish(PlayerMessage.MsgOhterPlayer player)
    {
        SetActive(SceneObject, $"{Wish}/PS", player.Signature != "");
        SetPlainText($"{Wish}/PS/Text", Tool.GetFont(player.Signature));
        // Unknown garments are dropped here, which lets the loop below index the table without a
        // check. The rest move up: wishes with Pos 0 and 2 fill slots 0 and 1.
        var wishes = player.WishData
            .Where(wish => DataManager.Instance.RoleClothesTable.ContainsKey(wish.ClothingId))
            .OrderBy(wish => wish.Pos).ToList();
        SetActive(SceneObject, $"{Wish}/Empty", wishes.Count == 0);

        // The slots are named 0 to 2; wishes beyond the third aren't shown, and slots without a
        // wish are hidden.
        for (var place = 0; place < 3; place++)
        {
            var slot = SceneObject.Find($"{Wish}/Root/{place}")!;
            slot.IsActive = place < wishes.Count;
            if (!slot.IsActive)
                continue;
            var garment = DataManager.Instance.RoleClothesTable[wishes[place].ClothingId];
            var isGiven = wishes[place].PlayerId != "";
            SetImage(slot, "Info/Icon", garment.emoji);
            SetActive(slot, "Info/HasSend", isGiven);
            SetActive(slot, "Info/Price", !isGiven);
            if (!isGiven)
                slot.Find<Price>("Info/Price")!.ShowWhole(garment.Price);
            // Registered for given wishes too, where the click does nothing, so a slot used before
            // doesn't keep an earlier action. garment and isGiven belong to this turn of the loop,
            // so each slot acts on its own wish.
            RegistButtonAction(slot.Transform, () =>
            {
                if (!isGiven)
                    ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)?.ShowGiving(garment.id, player);
            });
        }
    }
}
