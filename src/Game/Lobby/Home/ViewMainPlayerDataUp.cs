/*
 * Fills the player's corner of the lobby and keeps it up to date. Created adds the helper
 * components and subscribes to changes in the player and role data. Started draws everything once,
 * wires the menu and may go on to matching. After that the events redraw only what they concern:
 * RefleshPlayerData covers the texts and experience, RefreshRoleData the portrait, its box and the
 * figure. Neither calls the other, so a change that touches both halves needs both. The currency
 * hints share one remembered panel and one mask, and a tap on the figure opens the menu.
 */
using System.Collections;
using Game.Fight;

namespace Game.Hall;

/// <summary>The part of the lobby that is about the player: name, level, head, currencies, effects, and the figure with its menu.</summary>
public sealed class ViewMainPlayerDataUp : IL_UIBase
{
    const string HintPanel = "BaseButton/PlayerData/HintPanel", Operations = "Team/MyOperate";

    static readonly Color cream = Color.Parse("#FFF6E3"), muted = Color.Parse("#B9C4B6");

    /// <summary>What the menu on the figure opens.</summary>
    static readonly (string Button, string Screen)[] operations =
    [
        ("StoreBtn", UIPath.UI_StoreSystem),
        ("BagBtn", UIPath.UI_PackageSystem),
        ("TaskBtn", UIPath.UI_TaskSystem),
    ];

    BuffStatus buffs = null!;
    LobbyFigure figure = null!;
    /// <summary>
    /// The running wait for the level-up window. It is kept so that a new refresh can stop it,
    /// which leaves at most one such wait per lobby.
    /// </summary>
    Routine? upgradeCheck;

    /// <summary>The explanation of a currency that was opened last.</summary>
    SceneObject? curHintPanel;

    /// <summary>
    /// Null while no player record is there, so each reader here brings its own fallback, such as 0
    /// for an id or an early return.
    /// </summary>
    static PlayerMessage.MsgPlayer? Player => LocalPlayerData.player;

    static bool HasAssociation => Player?.MsgAssociation is { AssociationId: not 0 };

    protected override void Created()
    {
        base.Created();
        buffs = SceneObject.AddComponent<BuffStatus>();
        buffs.OnExplain = CloseHintPanel;
        SceneObject.AddComponent<StartChain>();
        figure = SceneObject.AddComponent<LobbyFigure>();
        figure.OnTap = ShowOperations;
        // The loop gives each handler its own path, and the button's transform is looked up at the
        // tap, not now.
        foreach (var path in new[] { "BaseButton/PlayerData/Gold/GoldBtn", "BaseButton/PlayerData/Jewel/JewelBtn" })
            RegistSwitchAction(path, () => OnClickCurrency(Transform.Find(path)!));
        RegistButtonAction($"{HintPanel}/Mask", CloseHintPanel);
        PlayerManager.Listen(this, OnPlayerDataEvent);
        PlayerManager.OnFieldChanged += OnFieldChanged;
        // The event is static and would go on holding this screen and calling into it after its
        // end, so each += here needs its matching removal.
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);
        RoleManager.Listen(this, OnRoleDataEvent);
        RoleTrials.OnRolePast += OnRolePast;
        AtEnd(() => RoleTrials.OnRolePast -= OnRolePast);
    }

    protected override void Started()
    {
        RefleshPlayerData();
        RefreshRoleData();
        // The menu's own root is a button too: a tap on it only closes the menu. The entries lie
        // below it, under Mask.
        RegistButtonAction(Operations, HideOperations);
        foreach (var (button, screen) in operations)
            RegistOperation(button, () => ScreenManager.Instance.CreateMenu(screen));
        // Registered without RegistOperation because OpenDressingRoom hides the menu itself.
        RegistButtonAction($"{Operations}/Mask/FabridBtn", OpenDressingRoom);
        RegistOperation("OutBtn", PlayerManager.Part);
        RegistOperation("AssoBtn", () => _ = new AssociationSystem.AssociationManager());
        GoOnMatching();
        ILInvokeRepeating(RatingSystem.Instance.UpdateStoreRating, 1, 1);
    }

    protected override void Destroyed()
    {
        // Only the first lobby after a login greets the player.
        LocalPlayerData.Remove(LocalPlayerData.FirstLobby);
    }

    /// <summary>Who has left a table to play on elsewhere is matched again at once.</summary>
    static void GoOnMatching()
    {
        // Login stores 0 as the first-lobby mark, and 0 is still not null, so the mark counts by
        // being there and not by its value. While it stands, a stored next game is left alone.
        // Destroyed removes it, so the next lobby can match.
        if (LocalPlayerData.Get(LocalPlayerData.FirstLobby) != null
            || LocalPlayerData.Get(LocalPlayerData.NextGame) is not PlayType playType)
        {
            return;
        }
        Helper.Info(playType);
        // The wish is removed before matching begins, so a later lobby doesn't start the same game
        // again.
        LocalPlayerData.Remove(LocalPlayerData.NextGame);
        FastGame.Begin(playType);
    }

    // ---- The record

    void RefleshPlayerData()
    {
        // Without a record the texts stay as they are, and a level check under way goes on.
        if (Player is not { } player)
            return;
        SetPlainText("BaseButton/PlayerData/Name", player.Name);
        ShowTitle(player.Title);
        SetText("BaseButton/PlayerData/Lv", Number(player.Lv));
        SetText("BaseButton/PlayerData/Cup/CupNumber", Number(player.TotalTrophyNum));
        ShowAssociation(player.MsgAssociation?.AssociationName ?? "");
        PlayerKit.ShowExperience(SceneObject.Find("PlayerData/HeadImage")!);
        buffs.InitBuffInfo();
        // Each refresh starts the wait anew, so several updates within .35 seconds end in a single
        // check.
        upgradeCheck?.Stop();
        upgradeCheck = StartILRoutine(CheckUpGrade());
        Preferences.Player.Set("创角", 1);
    }

    /// <summary>Congratulates the player on a new level, once nothing else speaks of it.</summary>
    static IEnumerator CheckUpGrade()
    {
        const float Rest = .35f;
        yield return Wait.Seconds(Rest);
        yield return Wait.Until(() => ScreenManager.Instance.FindMenu<ViewPersionSystem>() == null);
        // Asked only after both waits, so a level-up that has been dealt with in the meantime
        // opens no second window.
        if (ViewLvUpgrade.IsDue)
            ScreenManager.Instance.CreateMenu(UIPath.UI_UpGrade);
    }

    /// <summary>Only those who have a title wear the ribbon.</summary>
    void ShowTitle(string title)
    {
        SetActive(SceneObject, "PlayerData/Tag", title != "");
        if (title == "")
            SetText("PlayerData/Title", "暂无称谓");
        else
            SetPlainText("PlayerData/Title", Tool.GetFont(title));
        SetTextColor(SceneObject, "PlayerData/Title", title == "" ? muted : cream);
    }

    /// <summary>Without an association, the cup beside its name moves up to that place.</summary>
    void ShowAssociation(string name)
    {
        const string Label = "BaseButton/PlayerData/AssociationName";
        const float CupBesideIt = 248, CupAlone = 122;
        SetPlainText(Label, name);
        SetActive(SceneObject, Label, name != "");
        // Only X changes, to 248 beside a name and 122 without one; Y keeps the value from the
        // layout.
        if (SceneObject.Find<RectTransform>("BaseButton/PlayerData/Cup") is { } cup)
            cup.AnchoredPosition = cup.AnchoredPosition with { X = name != "" ? CupBesideIt : CupAlone };
    }

    void RefreshRoleData()
    {
        PlayerHead = PlayerKit.OwnHead;
        RefleshPlayerHeadBox();
        // Without a player record the figure is refreshed with role 0.
        figure.Refresh(Player?.CreateRoleId ?? 0);
        RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_PLAYER_TOTALTROPHY, 0);
    }

    /// <summary>
    /// Can only be set: assigning a head looks up its round portrait and puts it into the image.
    /// </summary>
    string PlayerHead
    {
        set
        {
            var head = Portraits.Round(PlayerKit.LookOfOwn(value));
            if (SceneObject.Find<Image>("PlayerData/HeadImage/HeadMask/HeadImg") is not { } image)
                return;
            // Without a portrait the image is hidden and keeps its old sprite, so nothing is ever
            // set to null.
            image.SceneObject.IsActive = head != null;
            image.Sprite = head ?? image.Sprite;
        }
    }

    void RefleshPlayerHeadBox() => PlayerKit.SetHeadBox(SceneObject.Find("PlayerData/HeadImage")!, Player?.UseHeadBoxId ?? 0);

    static string Number(long value) => value.ToString();

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        // A full refresh doesn't touch portrait or head box, which is why these two have events of
        // their own.
        if (change is DataEvent.OnPlayerDataUp or DataEvent.OnUpName)
            RefleshPlayerData();
        else if (change == DataEvent.OnUpHead)
            PlayerHead = PlayerKit.OwnHead;
        else if (change == DataEvent.OnUpHeadBox)
            RefleshPlayerHeadBox();
    }

    /// <summary>The player has become the other one of the two figures.</summary>
    void OnFieldChanged(int field, object? before)
    {
        if (field == PlayerMessage.MsgPlayer.CreateRoleIdFieldNumber)
            RefreshRoleData();
    }

    void OnRoleDataEvent(DataEvent change, object? data)
    {
        if (change is DataEvent.OnGetRolelist or DataEvent.OnRoleUse or DataEvent.OnAddRole)
            RefreshRoleData();
    }

    /// <summary>
    /// Runs for whichever role is past, without comparing the id: the own head is simply worked out
    /// again.
    /// </summary>
    void OnRolePast(int roleId) => PlayerHead = PlayerKit.OwnHead;

    // ---- Explanations of the currencies

    void OnClickCurrency(Transform button)
    {
        // A hint belongs to the button of the same name, so renaming one means renaming the other.
        // Mask is a child of this panel as well and is switched off by the loop, so it has to be
        // set after it.
        foreach (var hint in Transform.Find(HintPanel)!.Children)
        {
            if (hint.Name == button.Name)
                curHintPanel = hint.SceneObject;
            else
                hint.SceneObject.IsActive = false;
        }
        // A second tap on the same currency closes its hint. With the gold hint open, a tap on
        // JewelBtn hides gold in the loop, finds the jewel hint inactive and turns it on together
        // with the mask.
        curHintPanel!.IsActive = !curHintPanel.IsActive;
        SetActive(SceneObject, $"{HintPanel}/Mask", curHintPanel.IsActive);
        curHintPanel.Transform.Nod();
        button.Parent!.Nod();
        buffs.OnPointerDown(null);
    }

    void CloseHintPanel()
    {
        // Before the first tap there is no hint to close. The reference stays afterwards, which
        // does no harm, as the next tap goes by IsActive.
        curHintPanel?.IsActive = false;
        SetActive(SceneObject, $"{HintPanel}/Mask", false);
    }

    // ---- The menu on the figure

    void ShowOperations()
    {
        // Label and exit button are worked out at each opening, so no event has to keep the closed
        // menu up to date.
        SetText($"{Operations}/Mask/AssoBtn/Tips", HasAssociation ? "查看公會" : "加入公會");
        SetActive(SceneObject, $"{Operations}/Mask/OutBtn", PlayerManager.HasPartner);
        SetActive(SceneObject, Operations, true);
    }

    void HideOperations() => SetActive(SceneObject, Operations, false);

    /// <summary>The clothes come with the role list.</summary>
    void OpenDressingRoom()
    {
        HideOperations();
        if (RoleManager.myRoleList.Count == 0)
            PWTool.ShowMinTips("正在初始化數據...", canRepeat: false);
        else
            ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMain);
    }

    void RegistOperation(string button, Action open) => RegistButtonAction($"{Operations}/Mask/{button}", () =>
    {
        // The menu is hidden before the action runs, so it no longer stands open behind the new
        // screen.
        HideOperations();
        open();
    });
}
