using Game.Data;

namespace Game.Hall;

/// <summary>
/// Somebody's card: who they are, and what they have gathered. On the own one the player can change what others see;
/// from another one leads the way to following, talking and giving.
/// </summary>
public sealed class ViewPersionSystem : PopWindowBase
{
    const string Pages = "Panel/Page", Facts = $"{Pages}/Detail/PlayerInfo", Records = "BattleRecord";
    const string Follow = $"{Facts}/OtherMsg/Btns/Focus/Image", Part = $"{Facts}/OtherMsg/Btns/Focus/Disable";

    /// <summary>Pages that need the whole sheet.</summary>
    static readonly string[] widePages = ["YingLing", "Pet", Records, "Gift"];

    string playerId = "";
    bool isOtherPlayerMsg;

    /// <summary>The record that the card shows; none until the server has told it.</summary>
    PlayerMessage.MsgOhterPlayer? record;

    /// <summary>
    /// Whether the server has named the id.
    /// Without it the card shows none, though all that it offers goes to whoever was asked about.
    /// </summary>
    bool isIdTold = true;

    IReadOnlyList<(int Kind, int Level)> pets = [];
    PlayerPortrait portrait = null!;
    LevelBar levelBar = null!;
    HeadChooser heads = null!;
    TitleChooser titles = null!;

    Tabs Labels => SceneObject.Find<Tabs>("Panel/Label")!;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>At the card table nobody changes who they are.</summary>
    static bool IsInBattle => SceneManage.Instance.nextScene == SceneManage.Fight;

    bool CanChange => !isOtherPlayerMsg && !IsInBattle;

    /// <summary>Shows somebody's card; to be called right after it has been created.</summary>
    public void ShowPlayerInfo(string playId)
    {
        (playerId, isOtherPlayerMsg) = (playId, playId != LocalPlayerData.id);
        ShowKind();
        if (isOtherPlayerMsg)
            Ask();
        else
            ShowOwn();
    }

    protected override void Created()
    {
        base.Created();
        portrait = SceneObject.Find("Panel/Role")!.AddComponent<PlayerPortrait>();
        levelBar = SceneObject.Find($"{Pages}/Detail/MyMsg")!.AddComponent<LevelBar>();
        heads = SceneObject.Find("Panel/ChangeHead")!.AddComponent<HeadChooser>();
        titles = SceneObject.Find("Panel/ChangeTitle")!.AddComponent<TitleChooser>();
        titles.OnWorn = () =>
        {
            if (!isOtherPlayerMsg)
                ShowOwn();
        };
        Receive<PetMessage.GetOtherPetListResp_8111>(answer =>
        {
            if (answer.PlayerId != playerId)
                return;
            pets = [.. answer.MsgPets.Select(pet => (pet.TId, pet.Level))];
            if (Labels.Chosen == "Pet")
                ShowPage("Pet", isInit: false);
        });
    }

    protected override void Started()
    {
        base.Started();
        PlayerManager.Listen(this, OnPlayerChange);
        FriendManager.Listen(this, OnFriendChange);
        RoleManager.Listen(this, OnRoleChange);
        RoleTrials.OnRolePast += OnRolePast;
        AtEnd(() => RoleTrials.OnRolePast -= OnRolePast);
        PlayerManager.GetVipInfo(RewardRequest.Look);
        PlayerManager.GetSpVipInfo(RewardRequest.Look);
        RegistButtonAction($"{Facts}/IDNumCopy", () => Helper.Copy(record?.Id ?? ""));
        if (isOtherPlayerMsg)
            RegistOther();
        else
            RegistOwn();
    }

    void RegistOwn()
    {
        RegistButtonAction($"{Facts}/AssociationInfo", () => _ = new AssociationSystem.AssociationManager());
        RegistButtonAction($"{Pages}/Gift/Charm/ShowBtn", SwitchGifts);
        if (!CanChange)
            return;
        RegistButtonAction($"{Facts}/HeadImg", heads.Open);
        RegistButtonAction($"{Facts}/PlayerTitle", titles.Open);
        RegistButtonAction($"{Facts}/Name", () => OpenOverBar(UIPath.UI_ReName));
        RegistButtonAction($"{Pages}/Detail/MyMsg/Exp/Add", AddExperience);
    }

    void RegistOther()
    {
        // Nothing lies behind somebody else's association: its tile doesn't light up.
        SceneObject.Find<Image>($"{Facts}/AssociationInfo")!.RaycastTarget = false;
        RegistButtonAction(Follow, () => FriendManager.Follow(playerId, SceneObject.Find<Button>(Follow)));
        RegistButtonAction(Part, () => FriendManager.Part(playerId, SceneObject.Find<Button>(Part)));
        RegistButtonAction($"{Facts}/OtherMsg/Btns/Report", () =>
        {
            if (record != null)
                ViewReport.Open(record.Name, record.Id);
        });
        RegistButtonAction($"{Facts}/OtherMsg/Btns/Chat", () =>
        {
            if (record == null)
                return;
            if (FriendManager.GetFriendType(record.Id) == RelationType.Blacklisted)
            {
                PWTool.ShowMinTips("對方在你的黑名單上", canRepeat: true);
                return;
            }
            ViewChat.OnClickPlayerToPrivateByFriendView(
                record.Id, record.Name, record.MsgRole?.Id ?? 0, record.IsOnline, record.Ioc, record.UseHeadBoxId);
            Close();
        });
    }

    // ---- The record

    /// <summary>Shows or hides what belongs to the own card, to another one, or to whoever isn't at a table.</summary>
    void ShowKind()
    {
        foreach (var part in new[] { "HeadImg/Button", "Name/Edit", "PlayerTitle/Next" })
            SetActive(SceneObject, $"{Facts}/{part}", CanChange);
        SetActive(SceneObject, $"{Pages}/Detail/MyMsg/Exp/Add", CanChange);
        SetActive(SceneObject, $"{Facts}/AssociationInfo/AssociationEdit", !isOtherPlayerMsg);
        SetActive(SceneObject, $"{Pages}/Detail/MyMsg", !isOtherPlayerMsg);
        SetActive(SceneObject, $"{Facts}/HeadImg/Lv", isOtherPlayerMsg);
        SetActive(SceneObject, $"{Facts}/OtherMsg", isOtherPlayerMsg);
        SetActive(SceneObject, $"Panel/Label/{Records}", !isOtherPlayerMsg);
    }

    void ShowOwn()
    {
        record = PlayerMessage.MsgOhterPlayer.Of(Player);
        record.Ioc = PlayerKit.OwnHead;
        pets = [.. PetManager.GetPetList().Select(pet => (pet.TId, pet.Level))];
        portrait.ShowOwn();
        levelBar.SetPlayerLvData(Player.Lv, Player.Exp);
        ShowRecord();
    }

    /// <summary>Asks the server for the record, and lets nobody press anything on an empty card.</summary>
    void Ask()
    {
        SetActive(SceneObject, "Mask", record == null);
        Wait();
        PlayerManager.OnGetOhterPlayerInfoReq_1010(playerId);
    }

    /// <summary>Others may ask for records, too: any answer ends the wait, but only the right one fills the card.</summary>
    void Wait() => Pending.Watch<PlayerMessage.GetOhterPlayerInfoResp_1010>().EvenIfLate().Ended += end =>
    {
        if (end == PendingEnd.Answer || record != null || !this.IsAlive())
            return;
        PWTool.ShowMinTips("暫時看不到這張名片", canRepeat: true);
        Close();
    };

    void TakeRecord(PlayerMessage.GetOhterPlayerInfoResp_1010 answer)
    {
        if (!isOtherPlayerMsg)
            return;
        if (PlayerManager.RecordOf(playerId, answer) is not { } told)
        {
            if (record == null)
                Wait();
            return;
        }
        // Whether the player is one of the followers may change while the card is open.
        record = new(told) { Concern = told.Concern - ViewFriendInfo.Share(playerId) };
        isIdTold = PlayerManager.HasId(answer.MsgOhterPlayer);
        SetActive(SceneObject, "Mask", false);
        portrait.Show(record);
        NetControl.Request(new PetMessage.GetOtherPetListReq_8111 { PlayerId = playerId });
        ShowRecord();
    }

    void ShowRecord()
    {
        PlayerFacts.Show(SceneObject.Find(Facts)!, record!);
        SetActive(SceneObject, $"{Facts}/IDNumCopy", isIdTold);
        SetActive(SceneObject, $"{Facts}/OtherMsg/Btns", !Companions.IsOne(playerId));
        ShowFollowing();
        // Where a page is open already, its list stays where the player has moved it.
        if (Labels.Chosen == "")
            Labels.Open(label => ShowPage(label, isInit: true));
        else
            ShowPage(Labels.Chosen, isInit: false);
    }

    // ---- The pages

    void ShowPage(string label, bool isInit)
    {
        SetActive(SceneObject, "Panel/Role", !widePages.Contains(label));
        var page = SceneObject.Find($"{Pages}/{label}")!;
        switch (label)
        {
            case "Gift":
                GiftPage.Show(page, record!, !isOtherPlayerMsg);
                break;
            case "YingLing":
                CompanionPage.Show(page, isOtherPlayerMsg ? CompanionPage.SortByQuality(record!.Roles) : CompanionPage.OwnRoles, isInit);
                break;
            case "Skill":
                SkillPage.Show(page, isOtherPlayerMsg ? record!.MsgRole : CompanionPage.OwnRole(Player.MsgRole?.Id ?? 0));
                break;
            case "Wish":
                WishPage.Show(page, record!, !isOtherPlayerMsg, OpenWish);
                break;
            case "Pet":
                PetPage.Show(page, pets, isInit);
                break;
            case Records when page.Transform.ChildCount == 0:
                ViewPaiJuRecord.OpenPaiJuRecord(isFullScreen: false);
                break;
        }
    }

    /// <summary>The player wishes for something in a place of the own card, or grants somebody else's wish.</summary>
    void OpenWish(PlayerMessage.MsgWishData? wish, int position)
    {
        var window = ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish);
        if (isOtherPlayerMsg)
            window?.ShowGiving(wish!.ClothingId, record!);
        else
            window?.ShowMyWish(position);
    }

    void SwitchGifts() => Pending.Send<PlayerMessage.PlayerDataUpdateResp_1001>(
        new PlayerMessage.UpdateGiftShowReq_1551 { ReqType = Player.GiftShow == 0 ? 1 : 0 },
        SceneObject.Find<Button>($"{Pages}/Gift/Charm/ShowBtn"));

    void AddExperience()
    {
        var last = DataManager.Instance.PlayerLvTable.Values.Last();
        if (Player.Lv >= last.lv && Player.Exp >= last.exp)
            PWTool.ShowMinTips("角色已滿級", canRepeat: true);
        else
            OpenOverBar(UIPath.UI_PropSystem);
    }

    void OpenOverBar(string screen)
    {
        levelBar.HideLvUpEffect();
        ScreenManager.Instance.CreateMenu(screen);
    }

    // ---- Following

    void ShowFollowing()
    {
        var isFollowed = FriendManager.GetFriendType(playerId) == RelationType.Followed;
        SetActive(SceneObject, Follow, !isFollowed);
        SetActive(SceneObject, Part, isFollowed);
        if (record != null)
            SetText($"{Facts}/Concern/msg", $"{Math.Max(0, record.Concern + ViewFriendInfo.Share(playerId))}");
    }

    // ---- Changes

    void OnPlayerChange(DataEvent change, object? data)
    {
        if (data is PlayerMessage.GetOhterPlayerInfoResp_1010 answer)
        {
            TakeRecord(answer);
        }
        else if (change == DataEvent.OnUpSignature)
        {
            PWTool.ShowMinTips("簽名修改成功", canRepeat: true);
        }
        else if (!isOtherPlayerMsg
            && change is DataEvent.OnPlayerDataUp
                or DataEvent.OnUpName or DataEvent.OnUpTitle or DataEvent.OnUpHead or DataEvent.OnUpHeadBox)
        {
            ShowOwn();
        }
    }

    void OnFriendChange(DataEvent change, object? data)
    {
        if (change is DataEvent.OnFriendAdd or DataEvent.OnFriendCancel or DataEvent.OnFriendGet)
            ShowFollowing();
    }

    void OnRoleChange(DataEvent change, object? data)
    {
        if (change == DataEvent.OnSendWish)
        {
            Ask();
            PWTool.ShowMinTips(TextLanguage.Choose("赠送成功", "贈送成功"), canRepeat: true);
        }
        else if (!isOtherPlayerMsg)
        {
            ShowOwn();
        }
    }

    /// <summary>The head of a companion whose time is over is gone: the player chooses another one.</summary>
    void OnRolePast(int role)
    {
        if (CanChange)
            heads.Open();
    }
}
