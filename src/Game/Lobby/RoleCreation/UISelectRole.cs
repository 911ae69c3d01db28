/*
 * Runs the steps by which a new player gets a role: figure and outfit first, optionally the
 * appearance editor, then the name and the request to the server. The chosen figure selects an
 * entry in a cache of models, and nearly every handler reads that entry, so a figure must be
 * chosen before any of them runs. Clothes come from the figure's own outfit until the editor
 * returns a merged list. The hall is entered from two places: a matching answer to the request, or
 * a new login that finds the role already made.
 */
using Game.General;
using Newtonsoft.Json.Linq;
using static Game.Hall.RoleFigure;

namespace Game.Hall;

/// <summary>Lets a new player choose a figure, its first clothes and a name, and leads to the lobby with them.</summary>
public sealed class UISelectRole : IL_UIBase, IWindow
{
    readonly Dictionary<OriginalRole, RoleFigure> roleFigure = [];
    /// <summary>
    /// Clothes brought back from the editor. Empty means that the outfit held by the figure itself
    /// counts; choosing a starter outfit empties it again.
    /// </summary>
    readonly List<ClothMsg> clothDatas = [];

    /// <summary>Names and figures for which the server has been asked. It may answer when the player thinks about the next name.</summary>
    readonly HashSet<(string, int)> wishes = [];

    /// <summary>
    /// Equal to no figure, so that the first choice in Started isn't taken for a repeated click and
    /// skipped. Until then Figure would throw, as the dictionary has no such key.
    /// </summary>
    OriginalRole mOriginalRole = (OriginalRole)(-1);
    RoleNaming naming = null!;
    Transform mRoleRoot = null!, selectGender = null!, initClothRoot = null!;
    SceneObject mRole3DModel = null!;
    OutfitPictures pictures = null!;
    SceneObject? fabriMain;
    /// <summary>
    /// The voice stays 0 until the editor has been left once.
    /// </summary>
    int curSelectCloth, voiceType;

    public override bool NeedEffectBG => false;

    RoleFigure Figure => roleFigure[mOriginalRole];

    InputField NameField => SceneObject.Find<InputField>("CreateName/randomName/inputField")!;

    Button JoinButton => SceneObject.Find<Button>("CreateName/btn_JoinGame")!;

    protected override void Created()
    {
        base.Created();
        NetControl.instance.error += OnNetWorkError;
        AtEnd(() => NetControl.instance.error -= OnNetWorkError);
        // A line that broke while the first figure was drawn was noticed by nobody.
        if (!LocalPlayerData.isLogin)
            OnNetWorkError();
        Scene.Current.Screen.Changed += KeepPlaces;
        AtEnd(() => Scene.Current.Screen.Changed -= KeepPlaces);
        mRole3DModel = AssetManage.Instance.LoadSceneObject("SelectRole", Scene.Current.Find("Root/3DRoot")?.Transform)!;
        // The stage's picture lies behind the figures.
        mRole3DModel.Find<Camera>("RoleCamera")!.ClearColor = null;
        RoleModelManager.CreateRoleLight();
        // CreateRoleModel fetches this component without a null check, so it has to be there
        // before Started chooses the first figure.
        SceneObject.AddComponent<RotateModel>();
    }

    protected override void Started()
    {
        mRoleRoot = Transform.Find("RoleRoot")!;
        // The sex is read through a function each time a name is picked, so naming can be built
        // before a figure is chosen and follows later changes.
        naming = new(NameField, () => mOriginalRole == OriginalRole.Man);
        selectGender = Transform.Find("SelectGender/Gender")!;
        initClothRoot = Transform.Find("SelectCloths/InitClothBtns")!;
        pictures = new(this, initClothRoot);
        Receive<PlayerMessage.CreateDefaultRoleResp_1003>(OnNewRole);
        Receive<PlayerMessage.RefreshRoleNickNameResp_1519>(naming.RoleNameResp);
        // Asked only after the handler for the suggestions is registered.
        naming.RefreshRoleName();
        // Needs the roots, the stage and the pictures set up before; it builds the first figure
        // and dresses it in outfit 0.
        OnClickGenderLabel(OriginalRole.Man);
        RegistButtons();
        Preferences.Player.Delete($"OnLineDayTime_{LocalPlayerData.id}");
        Preferences.Player.Delete($"OnLineTimeALLIn_{LocalPlayerData.id}");
    }

    protected override void Destroyed()
    {
        foreach (var figure in roleFigure.Values)
            figure.Dispose();
        pictures.Dispose();
        mRole3DModel.Destroy();
        base.Destroyed();
    }

    void RegistButtons()
    {
        RegistButtonAction("CreateName/randomName/btn_Random", naming.RefreshRoleName);
        RegistButtonAction("CreateName/btn_JoinGame", OnSubmitRole);
        RegistButtonAction("SelectCloths/SkipDressupBtn", OnSkipDressup);
        RegistButtonAction("SelectCloths/QuickCreateBtn", () =>
        {
            OnQuickCreate();
            SDKMessager.GameEvent(SDKEventType.create_character_fast);
            LocalPlayerData.Set(LocalPlayerData.DressedFigure, (int)mOriginalRole);
        });
        RegistButtonAction("SelectGender/Gender/1", () => OnClickGenderLabel(OriginalRole.Man));
        RegistButtonAction("SelectGender/Gender/2", () => OnClickGenderLabel(OriginalRole.Female));
        for (var i = 0; i < initClothRoot.Children.Count; i++)
        {
            // A copy for each button: the loop variable is shared by all the lambdas, and after
            // the loop every button would ask for the outfit numbered Children.Count.
            var outfit = i;
            RegistButtonAction(initClothRoot.Children[i], () => OnSwitchCloth(outfit));
        }
        NameField.OnSubmit.Add(_ => JoinButton.Click());
        NameField.OnLeave.Add(_ => HitSceenEffect.GoBack());
        RegistButtonAction("Back", () => ShowName(false));
    }

    // ---- Figure and clothes

    void OnClickGenderLabel(OriginalRole figure)
    {
        // A second click on the same figure must not go on, since OnSwitchCloth(0) below would
        // throw away the clothes chosen or edited.
        if (figure == mOriginalRole)
            return;
        // Set before the calls below, which find their figure through this field.
        mOriginalRole = figure;
        LocalPlayerData.player?.CreateRoleId = (int)figure;
        Mark(selectGender, "SelectBtn", $"{(int)figure}");
        CreateRoleModel();
        OnSwitchCloth(0);
        pictures.Show(figure, Figure);
    }

    /// <summary>Marks the one child with this name.</summary>
    static void Mark(Transform parent, string marker, string name)
    {
        foreach (var child in parent.Children)
            SetActive(child.SceneObject, marker, child.Name == name);
    }

    void CreateRoleModel()
    {
        var modelRoot = mRole3DModel.Find("RoleRoot")!.Transform;
        // Each figure is built once and then kept, so its edited shape survives a change to the
        // other figure and back. Its clothes don't: the caller puts outfit 0 on again.
        if (!roleFigure.ContainsKey(mOriginalRole))
            roleFigure[mOriginalRole] = new(mOriginalRole, mRoleRoot, modelRoot, mRole3DModel.Find<Camera>("RoleCamera")!, curSelectCloth);
        // RoleFigure names its model after the number of its role, and this comparison relies on
        // that name.
        foreach (var model in modelRoot.Children)
            model.SceneObject.IsActive = model.Name == $"{(int)mOriginalRole}";
        var turning = GetComponent<RotateModel>()!;
        (turning.uiControl, turning.gameModel) = (Transform.Find("CheckArea"), Figure.RoleModel);
    }

    void OnSwitchCloth(int index)
    {
        curSelectCloth = index;
        // With this list empty, both the editor and the request to save clothes fall back to the
        // figure's own list, which the next line refills.
        clothDatas.Clear();
        Figure.RandomClothes(index);
        Figure.Checked();
        // Clicks go by the position of a button, but the mark goes by its name, so the third
        // button has to be named "2".
        Mark(initClothRoot, "Select", $"{index}");
    }

    void KeepPlaces()
    {
        // The models stand at positions worked out from their labels on the screen, so a new
        // window size moves them, hidden ones included.
        foreach (var figure in roleFigure.Values)
            figure.Stand();
        pictures.Take();
    }

    // ---- The appearance editor

    void OnSkipDressup()
    {
        SDKMessager.GameEvent(SDKEventType.create_character_skip);
        Preferences.Player.Set("创角", 0);
        LocalPlayerData.Set(LocalPlayerData.DressedFigure, (int)mOriginalRole);
        fabriMain = AssetManage.Instance.LoadSceneObject(UIPath.UI_FabriMain);
        ShowStage(false);
    }

    /// <summary>What the editor changes: the very object from which the role will be made.</summary>
    public JObject ModelData() => Figure.ModelData;

    /// <summary>What the figure wears when the editor opens.</summary>
    public List<ClothMsg> SkipInitClothData() => clothDatas.Count > 0 ? clothDatas : Figure.GetCurrentClothes();

    /// <summary>The player is content with the figure and goes on to the name.</summary>
    public void ContinueCreateName(IEnumerable<ClothMsg> hairClothData)
    {
        LeaveEditor(hairClothData);
        OnQuickCreate();
    }

    /// <summary>The player comes back to choose something else. What was changed stays.</summary>
    public void OnFaceBackClick(IEnumerable<ClothMsg> hairClothData) => LeaveEditor(hairClothData);

    void LeaveEditor(IEnumerable<ClothMsg> hairClothData)
    {
        // Read while the editor still exists; it is destroyed two lines below.
        voiceType = ViewFabriMain.Instance!.curVoiceType;
        LocalPlayerData.player?.VoiceType = voiceType;
        fabriMain?.Destroy();
        ShowStage(true);
        // Of two pieces of a type the later one counts.
        var worn = SkipInitClothData().Concat(hairClothData).GroupBy(cloth => cloth.Type).Select(type => type.Last()).ToArray();
        // The merged list had to be copied to an array first, because it may be drawn from this
        // very list. Worn hair 1 and coat 5 with hair 2 from the editor give hair 2 and coat 5; a
        // lazy query would find the list already empty.
        clothDatas.Clear();
        clothDatas.AddRange(worn);
        Figure.RefreshModelData(Figure.ModelData.ToString());
        Figure.RefreshClothData(Figure.ModelData.ToString(), clothDatas);
        // The buttons show the starter outfits on the current shape, which the editor may have
        // changed.
        pictures.Show(mOriginalRole, Figure);
    }

    void ShowStage(bool shown) => SceneObject.IsActive = mRole3DModel.IsActive = shown;

    // ---- The name

    void OnQuickCreate()
    {
        ShowName(true);
        // Fills in body values that are still missing, as the request sends this object whole.
        GetDefaultModelData(Figure.ModelData, (int)mOriginalRole);
        naming.Begin();
    }

    /// <summary>Goes on from the figure to the name, or back to the figure, which has kept its clothes.</summary>
    void ShowName(bool isShown)
    {
        foreach (var part in (string[])["CreateName", "Back"])
            SetActive(SceneObject, part, isShown);
        foreach (var part in (string[])["SelectGender", "SelectCloths"])
            SetActive(SceneObject, part, !isShown);
    }

    public void OnBackKey()
    {
        // The Back button is shown only during the name step, so its state tells which step the
        // player is in.
        if (SceneObject.Find("Back")!.IsActive)
            ShowName(false);
        else
            AppControll.AppExit(isQuitGame: true, offersLogin: Config.RunWithoutSDK);
    }

    // ---- The role

    void OnSubmitRole()
    {
        // A suggestion still under way could replace the name in the field, so nothing is sent
        // until it has ended.
        if (naming.IsAsking)
        {
            PWTool.ShowMinTips("操作過於頻繁，請重試", canRepeat: true);
            return;
        }
        // Check also trims the field and tells the player what is wrong. The request below
        // therefore reads the trimmed name.
        if (!naming.Check())
            return;

        var request = new PlayerMessage.CreateDefaultRoleReq_1003
        {
            PlayerName = naming.NickNameInputStr,
            RoleId = (int)mOriginalRole,
            ModelData = Figure.ModelData.ToString(Newtonsoft.Json.Formatting.None),
            VoiceType = Globle.AudioManager.GetDefaultVocieType((int)mOriginalRole, voiceType),
        };
        // Noted before sending, and never removed, so that a late answer to an earlier name is
        // still recognised. After asking for "A" and then "B" with figure 1, an answer with "A"
        // and role 1 is accepted.
        wishes.Add((request.PlayerName, request.RoleId));
        naming.Hold(Pending.Send<PlayerMessage.CreateDefaultRoleResp_1003>(request, JoinButton));
        SaveClothData();

        SDKMessager.GameEvent(SDKEventType.create_character_join);
        SDKMessager.GameEvent(SDKEventType.USER_REGISTER_TYPE, new JObject { [SDKEventType.USER_REGISTER_TYPE] = "" });
        SDKMessager.SetProperty(SDKEventType.REGISTER_TIME, new JValue(ServerTimeManager.GetServerTime().ToString()));
    }

    /// <summary>Follows the creation at once: the server does one after the other.</summary>
    void SaveClothData()
    {
        var outfit = clothDatas.Count > 0 ? clothDatas : Figure.GetCurrentClothes();
        NetControl.Request(new PlayerMessage.UseRoleClothingReq_1113
        {
            RoleId = (int)mOriginalRole,
            MsgClothing = { outfit.Select(cloth => new PlayerMessage.MsgClothing { Type = cloth.Type, Id = cloth.Id }) },
        });
    }

    void OnNewRole(PlayerMessage.CreateDefaultRoleResp_1003 answer)
    {
        // Name and role id must both match one earlier request. The name is then taken from the
        // answer, not from the field, which may hold another by now.
        if (answer.MsgRole == null || !wishes.Contains((answer.PlayerName, answer.MsgRole.Id)) || LocalPlayerData.player is not { } player)
        {
            Helper.Info("创建角色失败.");
            return;
        }
        player.Name = answer.PlayerName;
        player.MsgRole = answer.MsgRole;
        player.CreateRoleId = answer.MsgRole.Id;
        EnterHall();
    }

    void EnterHall()
    {
        // After a new login the hall can be entered while the editor is still open.
        fabriMain?.Destroy();
        var preferences = Preferences.Player;
        preferences.Set($"ImHint_{LocalPlayerData.id}", 0);
        preferences.Set($"SeckillGift_{LocalPlayerData.id}", 0);
        StartChain.ExpectLetter();
        ViewPlayerGuide.Expect();
        UILogin.EnterHall();
    }

    // ---- The line

    void OnNetWorkError() => AccountReLogin.Begin(OnLoggedInAgain);

    /// <summary>The role may have been made just before the line broke, and only the answer been lost.</summary>
    void OnLoggedInAgain()
    {
        if (LocalPlayerData.HasRole)
        {
            // The clothes were sent right behind the creation and may have been lost with the
            // line, so they are sent again.
            SaveClothData();
            EnterHall();
        }
        else
        {
            // There is no role yet, so the choices made on this page are written to the player
            // data again and the page stays open.
            if (LocalPlayerData.player is { } player)
                (player.CreateRoleId, player.VoiceType) = ((int)mOriginalRole, voiceType);
            if (naming.NickNameInputStr == "")
                naming.RefreshRoleName();
        }
    }
}
