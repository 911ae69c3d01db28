using System.Numerics;
using Game.Data;
using Game.General;
using Newtonsoft.Json.Linq;
using Quorvel.Core.Tasks;

namespace Game.Hall;

/// <summary>A figure to choose: stands where its label is on the screen, and tries on the first clothes of the house.</summary>
public sealed class RoleFigure
{
    const int Layer = ModelContainer.FigureLayer;

    /// <summary>As on their portraits; the appearance editor has all other colours.</summary>
    const string MansHair = "3A2831FF", WomansHair = "5A3628FF";

    readonly OriginalRole mRoleOriginal;
    readonly Transform mRoleModelRoot;
    readonly Camera mRoleCamera;
    readonly SceneObject mRoleUiTemplate, mRoleTrans;
    readonly ModelContainer container;
    readonly List<ClothMsg> clothes = [];

    /// <summary>The default clothes by their type.</summary>
    readonly List<ClothMsg[]> _clothClassify;

    public RoleFigure(OriginalRole figure, Transform uiRoot, Transform modelRoot, Camera stageCamera, int outfit)
    {
        mRoleOriginal = figure;
        mRoleModelRoot = modelRoot;
        mRoleCamera = stageCamera;
        mRoleUiTemplate = CreateRoleInfo(uiRoot);
        mRoleTrans = Load("RoleContainer");
        container = new(mRoleTrans, Vector3.Zero, isNeedCamera: false);
        container.ChangeRole((int)figure, sit: false);
        container.Shadow = true;
        mRoleTrans.SetLayer(Layer);
        PlaceModel();
        _clothClassify = [.. container.GetDefaultClothData((int)figure).GroupBy(cloth => cloth.Type).Select(group => group.ToArray())];
        ModelData.Merge(JObject.Parse(NewShape((int)figure)));
        RefreshModelData(ModelData.ToString());
        RandomClothes(outfit);
    }

    /// <summary>The numbers are also the ids of the roles that the figures become.</summary>
    public enum OriginalRole
    {
        None = 0,
        Man = Gender.Man,
        Female = Gender.Woman,
    }

    /// <summary>Called when the player clicks the figure.</summary>
    public Action<OriginalRole>? OnChoose { get; set; }

    /// <summary>The shape of the body and its colours. The appearance editor changes this very object.</summary>
    public JObject ModelData { get; } = [];

    public SceneObject? RoleModel => container.Role;

    /// <summary>The shape of somebody whom nobody has shaped yet.</summary>
    public static string NewShape(int sex)
    {
        var shape = new JObject { ["Color_Hair"] = sex == Gender.Woman ? WomansHair : MansHair };
        GetDefaultModelData(shape, sex);
        return shape.ToString();
    }

    /// <summary>Adds the body values and colours of a sex that the data lack.</summary>
    public static void GetDefaultModelData(JObject modelData, int sex) =>
        modelData.Merge(JObject.Parse(new RoleModelData(modelData.ToString(), sex).ToString()));

    /// <summary>What is worn now; the list itself.</summary>
    public List<ClothMsg> GetCurrentClothes() => clothes;

    /// <summary>A starter outfit: the piece at this place of every type of clothes, or the type's last one.</summary>
    public IEnumerable<ClothMsg> OutfitAt(int index) => _clothClassify.Select(pieces => pieces[Math.Clamp(index, 0, pieces.Length - 1)]);

    /// <summary>Puts a starter outfit on.</summary>
    public void RandomClothes(int index)
    {
        clothes.Clear();
        clothes.AddRange(OutfitAt(index));
        RefreshClothData(ModelData.ToString(), clothes);
    }

    public void RefreshModelData(string json) => container.RefreshModelData(json);

    public void RefreshClothData(string json, List<ClothMsg> worn) => container.RefreshClothData(json, [.. worn], Layer);

    /// <summary>Shows that this is the chosen figure: it faces the player and greets.</summary>
    public void Checked()
    {
        mRoleTrans.Find("RoleEffect/ChooseEffect")?.IsActive = true;
        mRoleTrans.Find("RoleTrans")?.Transform.LocalScale = Vector3.One;
        container.RoleAnim?.RandomPlay(AnimType.Stand_Exhibition, isStayStandby: true).Begin();
        if (RoleModel?.Transform is { } model)
            (model.LocalPosition, model.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Puts the figure where its label is seen. To be called again when the window changes its shape.</summary>
    public void Stand()
    {
        var camera = mRoleCamera.Transform;
        var depth = Vector3.Dot(mRoleTrans.Transform.Position - camera.Position, Vector3.Transform(Vector3.UnitZ, camera.Rotation));
        var label = Scene.Current.Screen.FromWorld(mRoleUiTemplate.Transform.Position);
        mRoleTrans.Transform.Position = mRoleCamera.ToWorld(label, depth);
    }

    public void Dispose() => container.Dispose();

    SceneObject CreateRoleInfo(Transform uiRoot)
    {
        var label = Load("RoleInfo");
        label.Name = $"Role_{mRoleOriginal}";
        var rect = (RectTransform)label.Transform;
        rect.SetParent(uiRoot);
        (rect.LocalScale, rect.AnchoredPosition) = (Vector3.One, Vector2.Zero);
        label.SetButtonAction("Select", () => OnChoose?.Invoke(mRoleOriginal));
        return label;
    }

    void PlaceModel()
    {
        RoleModel!.Transform.LocalScale = Vector3.One;
        mRoleTrans.Name = $"{(int)mRoleOriginal}";
        var place = mRoleTrans.Transform;
        place.SetParent(mRoleModelRoot);
        place.LocalScale = Vector3.One;
        place.LocalEulerAngles = new(0, 180, 0);
        place.LocalPosition = Vector3.Zero;
        Stand();
    }

    static SceneObject Load(string template) =>
        AssetManage.Instance.LoadSceneObject(template) ?? throw new InvalidDataException($"no archive holds {template}");
}
