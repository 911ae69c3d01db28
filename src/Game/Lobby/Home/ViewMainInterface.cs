using Game.Data;
using Game.Fight;
using Game.General;

namespace Game.Hall;

/// <summary>The lobby's home. From here the player comes to every feature and to the card table; after each game it is made anew.</summary>
public sealed class ViewMainInterface : PopWindowBase
{
    const string SelectModel = "PlayRightSide/SelectPlay/SelectModel", StartGame = "PlayRightSide/SelectPlay/StartGame";

    /// <summary>What the buttons open.</summary>
    static readonly (string Button, string Screen)[] screens =
    [
        ("BaseButton/BaseLayout/Layout/Role", UIPath.UI_TrophySystem),
        ("BaseButton/BaseLayout/Layout/Pet", UIPath.UI_Pet),
        ("BaseButton/BaseLayout/Layout/Packsack", UIPath.UI_PackageSystem),
        ("BaseButton/BaseLayout/Layout/Store", UIPath.UI_StoreSystem),
        ("BaseButton/BaseMenu", UIPath.UI_LobbyMenu),
        ("BaseButton/PlayerData/Cup", UIPath.UI_FinchGodRoad),
        ("TopRightPart/Setting", UIPath.UI_Setting),
        ("SocialContact", UIPath.UI_SocialSystem),
        ("Email", UIPath.UI_EmailSystem),
    ];

    ViewMainTeamMenber team = null!;

    protected override bool EnableCloseMask => false;

    static long Money => LocalPlayerData.money;

    Button StartButton => SceneObject.Find<Button>(StartGame)!;

    /// <summary>Asks for everything that may have changed while the player was away.</summary>
    public static void RefreshServerData()
    {
        ActivityManager.Refresh();
        PetManager.Refresh();
        EmailManager.Refresh();
        FriendManager.Refresh();
        ItemManager.Refresh();
        MissionManager.Refresh();
        RoleManager.Refresh();
        SkillCardManager.Refresh();
        EggManager.Refresh();
        EveryDaySigninManager.Refresh();
        ServerTimeManager.Refresh();
        ChatManager.RefreshChatMsg();
        PaiJuLogInforManager.Refresh();
        LifeTreeManager.OnGetLifeTreeData();
        StoreManager.GetGoodsInfoReq3007((int)MarketLableType.Gifts);
        RoleGroupManager.OnRoleCollGiftShowReq();
        DrinkShopManager.GetGoldShopData();
        FinchReamManager.Refresh();
        PlayerManager.GetGameLimitState();
        NetControl.Request(new PlayerMessage.GetGameBlockStateReq_1520());
        if (OwnAssociation.IsMember)
            AssociationManager.Refresh();
    }

    /// <summary>The lobby is the scene in which windows open: they shade it, and don't hide it.</summary>
    protected internal override void SetCovered(bool isCovered) { }

    protected override void Created()
    {
        (AutoPopWindow, StartToShowBG) = (false, false);
        base.Created();
        SceneObject.AddComponent<RotateModel>();
        SceneObject.AddComponent<ViewMainPlayerDataUp>();
        SceneObject.AddComponent<PhoneStatus>();
        SceneObject.AddComponent<RainSign>();
        SceneObject.AddComponent<FightNotify>();
        team = SceneObject.AddComponent<ViewMainTeamMenber>();
        SceneObject.AddComponent<ViewCharWorldText>();

        foreach (var (button, screen) in screens)
            RegistButtonAction(button, () => ScreenManager.Instance.CreateMenu(screen));
        RegistButtonAction("TopRightPart/RewardActivity", () => ViewGameActivitys.OpenPage(0, null));
        foreach (var button in new[] { "PlayerData/HeadImage", "BaseButton/PlayerData/PersionInfoBtn" })
            RegistButtonAction(button, () => PlayerKit.ShowPersionMessage(LocalPlayerData.id));
        RegistButtonAction("XurBtn", OnClickShenMiShangRenButton);
        RegistButtonAction(SelectModel, () =>
        {
            if (!team.IsMyPreparated)
                ScreenManager.Instance.CreateMenu(UIPath.UI_GameModel);
        });
        // With a partner a press says that the player is ready, and the next one takes it back.
        RegistSwitchAction(StartGame, () =>
        {
            if (FightNotify.IsFree())
                SelectGameMatch(GameModel.Key);
        });

        // The back key takes the last of the buttons that sound like closing and show: first the menu on the figure goes.
        RegistButtonSound("QuitGame", "Close");
        RegistButtonSound("MyOperate", "Close");
        RegistButtonAction("TopRightPart/QuitGame", () => AppControll.AppExit(isQuitGame: true));

        NetControl.instance.error += OnNetWorkError;
        AtEnd(() => NetControl.instance.error -= OnNetWorkError);
        // A line that broke during the scene switch was noticed by nobody.
        if (!LocalPlayerData.isLogin)
            OnNetWorkError();

        ViewLobbyGameMode.GameModelEvent += OnGameModelHandler;
        AtEnd(() => ViewLobbyGameMode.GameModelEvent -= OnGameModelHandler);

        Receive<PlayerMessage.BeInvitedMatchingResp_1014>(ViewBeinvitedPlayer.Show);
        Receive<PlayerMessage.ChangeInvitePlayTypeResp_1594>(OnTeamSelectGame);
        Receive<PlayerMessage.InviteInfoResp_1590>(_ => ILInvoke(ShowModel, 0));
        Receive<PlayerMessage.GetLimitGameResp_1514>(_ => ILInvoke(ShowModel, 0));
        Receive<PlayerMessage.GetReliefMoneyResp_1022>(relief => ViewJiuJJ.Show(relief.ReliefMoney));
        Receive<PlayerMessage.GetGameBlockStateResp_1520>(OnGameModulesState);
    }

    protected override void Started()
    {
        base.Started();
        if (LocalPlayerData.player is { Ioc: "", MsgRole: { } role })
            NetControl.Request(new PlayerMessage.UpdatePlayerIocReq_1007 { Ioc = role.Id.ToString() });
        Globle.AudioManager.PlayMusic("misc_bgm0");
        PlayInTeam(PlayerManager.HasPartner);
        ILInvokeRepeating(() => SetActive(SceneObject, "PlayRightSide/SelectPlay/CupSign", CupPeriod.IsRunning), 0, 1);
        RefreshServerData();
        SDKMessager.GetIdfaStatus();
        NoteFirstVisit();
        ViewPlayerGuide.Offer();
        // Whoever was in a talk when the line was lost goes on with it.
        if (LocalPlayerData.Get(ViewChat.IsOpenKey) != null && LocalPlayerData.Get(ViewChat.PageKey) is string page)
            ViewChat.Open(page);
    }

    protected override void Destroyed() => ScreenManager.Instance.CloseAll();

    static void NoteFirstVisit()
    {
        var key = $"first_enter_lobby_{LocalPlayerData.id}";
        if (Preferences.Player.Has(key))
            return;
        SDKMessager.GameEvent(SDKEventType.first_enter_lobby);
        Preferences.Player.Set(key, 1);
    }

    /// <summary>The pedlar's time may be over since his button came.</summary>
    static void OnClickShenMiShangRenButton()
    {
        if (ActivityManager.IsHasLimiteGiftBag())
        {
            ScreenManager.Instance.CreateMenu(UIPath.UI_LimitGiftBag);
            return;
        }
        Mark.LookAgain();
        PWTool.ShowTips("禮包已過期，下次記得盡快購買哦！");
    }

    void OnNetWorkError() => AccountReLogin.Begin(RefreshServerData);

    void OnGameModulesState(PlayerMessage.GetGameBlockStateResp_1520 modules)
    {
        foreach (var module in modules.StateData.Where(module => module.Id == LobbyModule.ChatRoom))
            SetActive(SceneObject, "BaseButton/ChatRoom", module.State != 0);
    }

    // ---- The way to the card table

    void OnGameModelHandler(string picture) => ShowModel();

    /// <summary>A pair plays what pairs play; afterwards the player is back at their own mode.</summary>
    public void PlayInTeam(bool isInTeam)
    {
        // In the preferences: the program may end before the team does.
        var before = $"GameModelBeforeTeam_{LocalPlayerData.id}";
        var isTeamMode = GameModel.Parse(GameModel.Key).TeamSize > 1;
        if (isInTeam && !isTeamMode)
        {
            Preferences.Player.Set(before, GameModel.Key);
            GameModel.Key = GameModel.ForTeam;
        }
        else if (!isInTeam && isTeamMode)
        {
            GameModel.Key = Preferences.Player.GetText(before, "1_1_SingleMatchM_Classical");
        }
        ShowModel();
        // The partner reads the same mode, also after a war.
        PlayerManager.OnChangeInvitePlayTypeReq_1594(GameModel.Parse(GameModel.Key).PlayType);
    }

    /// <summary>Whoever was invited follows the leader's choice.</summary>
    void OnTeamSelectGame(PlayerMessage.ChangeInvitePlayTypeResp_1594 choice)
    {
        if (!PlayerManager.IsGuest || (PlayType)choice.PlayType is not (PlayType.FriendFight or PlayType.UnionWar))
            return;
        FastGame.teamPlayType = (PlayType)choice.PlayType;
        ShowModel();
    }

    /// <summary>Starts the mode that a newcomer has chosen.</summary>
    public void GuideGameMatch(string key)
    {
        if (FightNotify.IsFree())
            SelectGameMatch(key);
    }

    /// <summary>Starts a game mode, unless something is in its way: then the player learns what.</summary>
    public void SelectGameMatch(string key)
    {
        var model = GameModel.Parse(key);
        GameModel.Key = key;
        ShowModel();

        if (model.PlayType != PlayType.BossFight && Money < DataManager.Instance.PlayerCommonData.brokeMoney)
        {
            Pending.Send<PlayerMessage.GetReliefMoneyResp_1022>(new PlayerMessage.GetReliefMoneyReq_1022(), StartButton);
            return;
        }
        if (model.PlayType == PlayType.UnionWar || PlayerManager.IsLedToWar)
        {
            ScreenManager.Instance.CreateMenu(UIPath.UI_UnionWar);
            return;
        }

        var hasPartner = PlayerManager.HasPartner;
        if (model.TeamSize > 1 != hasPartner)
        {
            PWTool.ShowMinTips(hasPartner ? "您正在隊伍中！" : "您未在隊伍中！", canRepeat: false);
            if (!hasPartner)
                team.ShowBubble();
            return;
        }

        FastGame.playType = model.PlayType;
        // The team may have been at war last.
        PlayerManager.OnChangeInvitePlayTypeReq_1594(model.PlayType);
        Globle.AudioManager.PlaySound("StartGame");

        var least = DataManager.Instance.MatchingRoomTable[1].minMoney;
        if (model.PlayType == PlayType.BossFight)
            ScreenManager.Instance.CreateMenu(UIPath.UI_BossFight);
        else if (Money < least)
            PWTool.ShowTips(Tool.GetFont("金币低于") + Tool.NumberToUint(least) + Tool.GetFont("，无法进行游戏！"));
        else
            Open(model);
    }

    void Open(GameModel model)
    {
        switch (model.PlayType)
        {
            case PlayType.Cup:
                ScreenManager.Instance.CreateMenu(UIPath.UI_CupGame);
                return;
            case PlayType.Gold:
                SDKMessager.GameEvent(SDKEventType.快速開始);
                break;
            case PlayType.TwoPlayer:
                SDKMessager.GameEvent(SDKEventType.单挑);
                break;
            case PlayType.SuperFight or PlayType.SuperP4Fight or PlayType.SuperP4JdFight when IsClosed(model.PlayType):
                return;
        }
        if (model.TeamSize > 1)
        {
            team.GetReady(!team.IsMyPreparated);
            return;
        }
        // Until the search shows, a second press would begin another one.
        Pending.Watch<GameEngineMessage.WaitingMatchNotifyResp_100007>(StartButton);
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
    }

    /// <summary>Whether a mode with opening hours can't be played now; the player learns why.</summary>
    static bool IsClosed(PlayType mode)
    {
        var reason = OpeningHours.VerifyHourTime(
            mode, LocalPlayerData.player!, ServerTimeManager.GetServerUnixTime(), PlayerManager.IsVipMember);
        if (reason != "")
            PWTool.ShowMinTips(reason, canRepeat: false);
        return reason != "";
    }

    void ShowModel()
    {
        var model = GameModel.Parse(GameModel.Key);
        SetImage(SceneObject, $"{SelectModel}/modelImage", model.Picture);
        SetText($"{SelectModel}/Name", model.Name);
        SetText($"{SelectModel}/Detail", model.Stake);
        SetActive(SceneObject, $"{SelectModel}/War", model.TeamSize > 1 && PlayerManager.IsLedToWar);
    }
}
