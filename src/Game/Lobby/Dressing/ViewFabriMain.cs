using Game.General;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>
/// The dressing room: the player's figure on its stage, and everything that is changed there until it is saved. An
/// editor lies over it. While a role is made, the room shows the figure of role creation, whose very data it changes.
/// </summary>
public sealed class ViewFabriMain : IL_UIBase
{
    int m_ContainerID;
    JObject initModelData = [], newModelData = [];
    ClothMsg[] initClothData = [];
    readonly List<ClothMsg> newClothData = [];
    Dictionary<int, FurnitureData> newFurnitureData = [];

    /// <summary>The room that is open.</summary>
    public static ViewFabriMain? Instance { get; private set; }

    /// <summary>Whether the player is still making the role.</summary>
    public static bool IsCreating => Preferences.Player.GetInt("创角", 2) == 0;

    public ModelContainer m_ModelContainer { get; private set; } = null!;

    public FigureCamera Camera { get; private set; } = null!;

    public FigureSaving Saving { get; private set; } = null!;

    /// <summary>Runs whenever something has been changed or saved.</summary>
    public event Action? Changed;

    /// <summary>The voice that is chosen now.</summary>
    public int curVoiceType
    {
        get;
        set
        {
            field = value;
            Changed?.Invoke();
        }
    }

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    static int FigureId => LocalPlayerData.Get(LocalPlayerData.DressedFigure) as int? ?? Player.CreateRoleId;

    static int SavedVoice => Globle.AudioManager.GetDefaultVocieType(FigureId, Player.VoiceType);

    static Dictionary<int, FurnitureData> SavedFurniture => FurnitureLayout.Read(Player.FurnitureUsed, Player.FurnitureModel);

    // ---- What is changed

    /// <summary>The sliders and colours as they are now.</summary>
    public JObject ModelData => newModelData;

    /// <summary>What the figure wears now.</summary>
    public IReadOnlyList<ClothMsg> ClothData => newClothData;

    public IReadOnlyDictionary<int, FurnitureData> Furniture => newFurnitureData;

    public bool ChangeModelData => newModelData.Properties().Any(value => TextOf(value.Value) != TextOf(initModelData[value.Name]));

    public bool ChangeClothData => !newClothData.Select(cloth => cloth.Id).ToHashSet().SetEquals(initClothData.Select(cloth => cloth.Id));

    public bool ChangeRoomData => !newFurnitureData.Values.ToHashSet().SetEquals(SavedFurniture.Values);

    public bool ChangeVoiceType => curVoiceType != SavedVoice;

    /// <summary>Whether something differs from what the server has.</summary>
    public bool HasChanges => ChangeModelData || ChangeVoiceType || ChangeClothData || ChangeRoomData;

    public string? GetModelData(string key) => TextOf(newModelData[key]);

    public void ModifyModelData(string key, string value)
    {
        newModelData[key] = value;
        Changed?.Invoke();
    }

    public ClothMsg? GetClothData(int id) => newClothData.Find(cloth => cloth.Id == id);

    /// <summary>Puts something on, in place of what is worn at the same place.</summary>
    public void ModifyClothData(int type, int id)
    {
        var rows = DataManager.Instance.RoleClothesTable;
        var worn = newClothData.FindIndex(cloth => rows[cloth.Id].mountpoint == rows[id].mountpoint);
        if (worn < 0)
            newClothData.Add(new(type, id));
        else
            newClothData[worn] = newClothData[worn] with { Id = id };
        ChangeClothEffect();
        Dress();
        Changed?.Invoke();
    }

    public void DelClothData(int id)
    {
        newClothData.RemoveAll(cloth => cloth.Id == id);
        Dress();
        Changed?.Invoke();
    }

    /// <summary>The piece of furniture, if it is chosen.</summary>
    public FurnitureData? GetFurnitureData(int id) => newFurnitureData.GetValueOrDefault(id);

    /// <summary>Chooses a piece of furniture in place of the one of its kind.</summary>
    public void ModifyFurnitureData(FurnitureData piece)
    {
        newFurnitureData = newFurnitureData.Values.Where(other => other.Type != piece.Type).Append(piece).ToDictionary(other => other.Id);
        Changed?.Invoke();
    }

    // ---- The figure

    /// <summary>Dresses the figure in what it wears now, whatever a page has let it try on.</summary>
    public void Dress() => m_ModelContainer.RefreshClothData(ToText(newModelData), [.. newClothData], ModelContainer.FigureLayer);

    /// <summary>Leaves and sparks fly around the figure.</summary>
    public void ChangeClothEffect()
    {
        var effect = SceneObject.Find("Middle/ChangeEffect")!;
        effect.IsActive = false;
        effect.IsActive = true;
    }

    /// <summary>The purse has nothing to say at the mirror.</summary>
    public void ShowCounters(bool isShown) => SetActive(SceneObject, "Counters", isShown);

    protected override void Created()
    {
        base.Created();
        Instance = this;
        Camera = SceneObject.AddComponent<FigureCamera>();
        Saving = SceneObject.AddComponent<FigureSaving>();
        m_ContainerID = RoleModelManager.NewContainer(isNeedCamera: true);
        m_ModelContainer = RoleModelManager.Get(m_ContainerID)!;
        m_ModelContainer.Shadow = true;
        m_ModelContainer.RoleUICamera!.GetComponent<Camera>()!.FieldOfView = 18.9f;
        SceneObject.Find<RawImage>("Middle/RoleDisplayIMG")!.Texture = m_ModelContainer.CameraTexture;
        InitFabriData();
        CreateRole();
        ShowGlamour();
        ShowLobbyFigure(false);
        PlayerManager.Listen(this, OnPlayerDataEvent);
        RoleManager.Listen(this, OnRoleDataEvent);
    }

    protected override void Started()
    {
        if (IsCreating)
            AssetManage.Instance.LoadSceneObject(UIPath.UI_FabriFace);
        else if (ScreenManager.Instance.FindMenu<ViewFabriMenu>() == null)
            ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMenu);
    }

    protected override void Destroyed()
    {
        if (Instance == this)
            Instance = null;
        RoleModelManager.DelContainer(m_ContainerID);
        ShowLobbyFigure(true);
        base.Destroyed();
    }

    /// <summary>One figure is enough to draw.</summary>
    static void ShowLobbyFigure(bool isShown) =>
        UIRoot.Instance.LV1.SceneObject.GetComponentBelow<LobbyFigure>()?.m_ModelContainer.ShowRoleUICamera = isShown;

    /// <summary>Whose figure is shaped while a role is made.</summary>
    internal static UISelectRole RoleCreation => UIRoot.Instance.LV2.SceneObject.GetComponentBelow<UISelectRole>(withHidden: true)!;

    void InitFabriData()
    {
        m_ModelContainer.ChangeRole(FigureId, sit: false);
        if (IsCreating)
        {
            newModelData = RoleCreation.ModelData();
            newClothData.AddRange(RoleCreation.SkipInitClothData());
        }
        else
        {
            ReadSaved();
            newModelData = (JObject)initModelData.DeepClone();
            newClothData.AddRange(initClothData);
        }
        newFurnitureData = SavedFurniture;
        curVoiceType = SavedVoice;
    }

    /// <summary>Notes what the server has of the figure. Men's shapes may have values there that only women's figures follow.</summary>
    void ReadSaved()
    {
        if (RoleManager.GetRole(FigureId) is { } role)
        {
            // Older values may have a comma for the point.
            initModelData.Merge(RoleModelData.Parse(role.ModelData.Replace("\"0,", "\"0.").Replace("\"1,", "\"1.")));
            var worn = ClothDataConvert.ConvertTo(role.MsgClothing)!;
            if (worn.Length == 0)
                worn = m_ModelContainer.GetDefaultClothData(FigureId);
            m_ModelContainer.DefaultClothData(ref worn, FigureId);
            // What everybody has from the start is several pieces for each place.
            initClothData = [.. worn
                .Where(cloth => DataManager.Instance.RoleClothesTable.ContainsKey(cloth.Id))
                .DistinctBy(cloth => DataManager.Instance.RoleClothesTable[cloth.Id].mountpoint)];
        }
        RoleFigure.GetDefaultModelData(initModelData, FigureId);
    }

    void CreateRole()
    {
        m_ModelContainer.RefreshModelData(ToText(newModelData));
        Dress();
        if (!IsCreating && DataManager.Instance.PetTable.TryGetValue((int)Player.PetFightTId, out var pet))
            m_ModelContainer.SetPetModel(pet, ispaiju: false, ModelContainer.FigureLayer);
        var turning = SceneObject.AddComponent<RotateModel>();
        turning.uiControl = Transform.Find("Middle/RoleDisplayIMG/CheckArea");
        turning.gameModel = m_ModelContainer.Role;
    }

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        if (change != DataEvent.OnPlayerDataUp)
            return;
        PutBackWhatRanOut();
        ShowGlamour();
        Changed?.Invoke();
    }

    /// <summary>Furniture that was lent for a time leaves the room, too: in its place stands what the server uses now.</summary>
    void PutBackWhatRanOut()
    {
        if (newFurnitureData.Keys.All(Player.FurnitureOwned.Contains))
            return;
        var kept = newFurnitureData.Values.Where(piece => Player.FurnitureOwned.Contains(piece.Id)).ToList();
        newFurnitureData = kept
            .Concat(SavedFurniture.Values.ExceptBy(kept.Select(piece => piece.Type), piece => piece.Type))
            .ToDictionary(piece => piece.Id);
    }

    void OnRoleDataEvent(DataEvent change, object? data)
    {
        if (change != DataEvent.OnGetRolelist || IsCreating)
            return;
        ReadSaved();
        Changed?.Invoke();
    }

    void ShowGlamour() => SetPlainText("Counters/MeiLi/Number", Tool.NumberToUint(Player.Glamour));

    static string ToText(JObject data) => data.ToString(Formatting.None);

    static string? TextOf(JToken? value) => value?.Value<string>();
}
