using System.Numerics;
using Game.Data;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Avatar;

namespace Game.General;

/// <summary>
/// A figure as a screen shows it: its body with sliders and colours, what it wears,
/// how it moves, and the camera that takes its portrait.
/// </summary>
public sealed class ModelContainer : IDisposable
{
    internal const string Model = "Model_002";
    const string White = "FFFFFFFF";

    /// <summary>The node of the cards that a standing figure shows to others.</summary>
    public const string ShownCards = "GD_Show_L";

    /// <summary>The layer that portrait cameras see.</summary>
    public const int FigureLayer = 12;

    /// <summary>King, ace, and the two that beats them all.</summary>
    static readonly int[] shownCards = [39, 14, 41];

    readonly FigurePet pet = new();
    SkinnedMeshRenderer? m_Body;
    WornClothes? clothes;
    AvatarController? m_AvatarController;
    int builtSex;

    public ModelContainer(SceneObject t, Vector3 pos, bool isNeedCamera)
    {
        Container = t;
        t.Transform.LocalPosition = pos;
        t.Transform.SetParent(Scene.Current.Find("Root/3DRoot")?.Transform, keepWorld: true);
        Shadow = false;
        ChooseEffect = false;
        ShowRoleUICamera = isNeedCamera;
        if (!isNeedCamera)
            return;
        CreateRT();
        t.Find("RoleEffect")?.SetLayer(FigureLayer);
    }

    public SceneObject? Container { get; private set; }
    /// <summary>See <see cref="Gender"/>.</summary>
    public int Sex { get; private set; }
    public SceneObject? Role { get; private set; }
    public RoleAnimControll? RoleAnim { get; private set; }
    public RenderTexture? CameraTexture { get; private set; }

    public SceneObject? Pet => pet.Model;
    public Transform? PetOnFloor => pet.OnFloor;
    public Animator? PetAnim { get => pet.PetAnim; set => pet.PetAnim = value; }

    /// <summary>Takes fewer corners for everything, for figures seen from far away. Set it before <see cref="ChangeRole"/>.</summary>
    public bool IsFar { get; init; }

    /// <summary>The colours of hair and eyes where the figure's data has none.</summary>
    public string hairDefaultColor { get; private set; } = White;
    public string eyeDefaultColor { get; private set; } = White;

    public bool Shadow { set => Switch("RoleEffect/Shadow", value); }
    public bool ChooseEffect { set => Switch("RoleEffect/ChooseEffect", value); }
    public bool ShowRoleUICamera { set => Switch("RenderCamera", value); }

    public bool Visible
    {
        set
        {
            if (m_Body != null)
                m_Body.Enabled = value;
        }
    }

    public Transform? RoleUICamera => Container?.Find("RenderCamera")?.Transform;

    void Switch(string path, bool on)
    {
        if (Container.IsAlive() && Container.Find(path) is { } part)
            part.IsActive = on;
    }

    public void CreateRT()
    {
        CameraTexture = new("portrait", 1, 1, samples: 4);
        if (Container?.Find<Camera>("RenderCamera") is { } camera)
            camera.Target = CameraTexture;
    }

    // ---- The body

    /// <summary>Shows the figure of a sex; whoever has none yet looks like a woman. It stays invisible until it is dressed.</summary>
    public void ChangeRole(int id, bool sit)
    {
        if (!Container.IsAlive())
            return;
        hairDefaultColor = eyeDefaultColor = White;
        Sex = id == Gender.Man ? Gender.Man : Gender.Woman;
        if (Role.IsAlive() && builtSex != Sex)
            TakeApart();
        if (!Role.IsAlive())
            Build();
        if (!sit)
            TakeCards();
        m_Body!.Enabled = false;
        pet.Forget();
        RoleAnim!.Play((id == Gender.Man ? "m_" : "f_") + (sit ? "Card_Sit_Standby_01" : "Stand_Standby_01")).Begin();
    }

    void Build()
    {
        builtSex = Sex;
        Role = AssetManage.Instance.LoadSceneObject(Model) ?? throw new InvalidDataException($"no archive holds {Model}");
        var transform = Role.Transform;
        transform.SetParent(Container!.Find("RoleTrans")?.Transform);
        transform.LocalPosition = Vector3.Zero;
        transform.LocalScale = Vector3.One;
        transform.LocalRotation = Quaternion.Identity;
        if (Role.Find("Chest") is { } chest)
            chest.IsActive = Sex == Gender.Woman;

        // The sliders take the pose that they find for the one at rest, so the sex's bones come first.
        var (bones, skin, shape) = BodyOf(Sex, IsFar || Device.IsThrifty);
        Role.GetComponent<Rig>()!.Skeleton = bones;
        m_Body = Role.Find<SkinnedMeshRenderer>("Body");
        m_Body!.Mesh = shape;
        m_Body.IsClosed = true;
        m_Body.SharedMaterials = skin == null ? [] : [skin];
        m_AvatarController = Role.GetComponent<AvatarController>()!;
        m_AvatarController.Avatar = Role;
        SliderTable.Apply(m_AvatarController, AssetManage.Instance.GetTextAsset("sliders")?.Text ?? "");
        clothes = new(Role, m_Body, Sex, IsFar);
        Role.SetLayer(FigureLayer);
        // Everybody in their own time, or a whole table would blink at once.
        Role.GetComponent<AutoBlink>()?.interval = 2.5f + 1.5f * Random.Shared.NextSingle();

        var animator = Role.GetComponentBelow<Animator>()!;
        animator.Clips = ClipsOf(Sex);
        RoleAnim = new(animator, Sex);
    }

    static (Skeleton? Bones, Material? Skin, Mesh? Shape) BodyOf(int sex, bool isFar)
    {
        var body = sex == Gender.Man ? "m_" : "w_";
        return (ArchiveTable.Find<Skeleton>(body + "bones"), ArchiveTable.Find<Material>(body + "body"), Outfit.Find(body + "body", isFar));
    }

    /// <summary>Reads what figures of this sex have in common, so that nobody waits for it later. Any thread may do that.</summary>
    internal static void Read(int sex, bool isFar)
    {
        BodyOf(sex, isFar);
        ClipsOf(sex);
    }

    static AnimationClip[] ClipsOf(int sex) =>
        [.. RoleAnimControll.AllNames(sex).Select(ArchiveTable.Find<AnimationClip>).OfType<AnimationClip>()];

    /// <summary>Gives the figure some good cards to show; its movements say when.</summary>
    void TakeCards()
    {
        if (Role!.Transform.FindDescendant(ShownCards) is not { ChildCount: 0 } hand)
            return;
        foreach (var (place, id) in shownCards.Index())
        {
            if (AssetManage.Instance.LoadSceneObject("KaPai") is not { } card)
                return;
            card.Transform.SetParent(hand);
            card.Transform.LocalPosition = new(0, 0, place * .0004f);
            card.Transform.LocalScale = Vector3.One;
            card.Transform.LocalEulerAngles = new(0, 0, (place - 1) * 20);
            card.GetComponent<MeshRenderer>()!.SharedMaterials = ArchiveTable.Find<Material>($"card_{id}") is { } face ? [face] : [];
            card.SetLayer(FigureLayer);
        }
    }

    /// <summary>Another sex has other bones: everything is built anew.</summary>
    void TakeApart()
    {
        clothes?.Dispose();
        Role!.Destroy();
        Role = null;
    }

    // ---- Clothes

    public void RefreshClothData(string modelDataStr, ClothMsg[]? clothData, int layer)
    {
        if (clothData is null or [])
            clothData = GetDefaultClothData(Sex);
        DefaultClothData(ref clothData, Sex);
        clothes!.Dress(clothData, layer);
        RefreshColorData(new RoleModelData(modelDataStr, Sex).ToString());
        Visible = true;
    }

    /// <summary>What everybody of a sex has from the start.</summary>
    public ClothMsg[] GetDefaultClothData(int sex) => FirstClothes.Of(sex);

    /// <summary>Drops what the table doesn't know, and fills the places that are never empty.</summary>
    public void DefaultClothData(ref ClothMsg[] clothes, int sex) => clothes = FirstClothes.Complete(clothes, sex);

    /// <summary>Wears a model in a place; an empty name clears it.</summary>
    public void SetBodyCloth(int index, string model, int layer) => clothes!.Wear((EquipType)index, model, layer);

    public void SetTarget(EquipType type, SceneObject? obj) => clothes!.Set(type, obj, obj?.Name ?? "");

    public SceneObject? GetTarget(EquipType type) => clothes?[type];

    /// <summary>Takes off all but the face and the hair.</summary>
    public void TakeOff() => clothes!.TakeOff(FigureLayer);

    // ---- Shape and colours

    public void RefreshModelData(string modelDataStr)
    {
        try
        {
            var data = new RoleModelData(modelDataStr, Sex);
            foreach (var part in Enum.GetValues<BodyPart>())
                SetRenderValue($"{part}", data[part]);
            RefreshColorData(data.ToString());
        }
        catch (Exception exception)
        {
            Log.Error("刷新玩家模型数据 出错=" + exception);
            throw;
        }
    }

    /// <summary>Moves a slider, from 0 to 1.</summary>
    public void SetRenderValue(string pos, float v) => m_AvatarController!.GetController(pos).Value = Math.Clamp(v, 0, 1) * 100;

    public void RefreshColorData(string modelDataStr)
    {
        var data = new RoleModelData(modelDataStr, Sex);
        SetRenderMaterialPartColor(ColorPart.Hair, data[ColorPart.Hair] ?? Color.Parse(hairDefaultColor));
        SetRenderMaterialPartColor(ColorPart.Body, data[ColorPart.Body] ?? Color.White);
        SetRenderMaterialPartColor(ColorPart.Eye, data[ColorPart.Eye] ?? Color.Parse(eyeDefaultColor));
    }

    public void SetRenderMaterialPartColor(ColorPart part, Color c)
    {
        foreach (var place in PlacesOf(part))
            ChangeMaterialColor(MeshOf(place)?.Materials, 0, c);
        if (part == ColorPart.Body)
            ChangeMaterialColor(m_Body?.Materials, 0, c);
    }

    /// <summary>What a part looks like in white, which stands for no colour at all.</summary>
    public Color NaturalColorOf(ColorPart part) =>
        MeshOf(PlacesOf(part)[0])?.SharedMaterials.FirstOrDefault()?.GetColor("_WhiteColor") ?? Color.White;

    SkinnedMeshRenderer? MeshOf(EquipType place) => GetTarget(place)?.Find("Mesh")?.GetComponent<SkinnedMeshRenderer>();

    static EquipType[] PlacesOf(ColorPart part) => part switch
    {
        ColorPart.Hair => [EquipType.Hair],
        ColorPart.Eye => [EquipType.Pupil_L, EquipType.Pupil_R],
        _ => [EquipType.Mouth, EquipType.Eye_L, EquipType.Eye_R],
    };

    public static void ChangeMaterialColor(Material[]? mas, int index, Color c)
    {
        if (mas == null || index >= mas.Length)
            return;
        if (mas[index].Has("_MainColor"))
            mas[index].SetColor("_MainColor", c);
        if (mas[index].Has("_ShadowColor"))
            mas[index].SetColor("_ShadowColor", new(c.R * .8f, c.G * .8f, c.B * .8f, c.A * .8f));
    }

    // ---- Pet

    /// <summary>Sets a pet beside the figure.</summary>
    /// <param name="ispaiju">At the card table, where it has another place.</param>
    public void SetPetModel(PetData petData, bool ispaiju, int layer) => Guard.Run(() => pet.Place(petData, Role!, ispaiju, layer));

    public void DestroyPetModel() => pet.Destroy();

    /// <summary>The pet's skill has fired: it flies to the table.</summary>
    /// <param name="weizi">The figure's seat, counted from the player's: 0 is the next one.</param>
    public void OnPlayPetSkillAnim(int weizi)
    {
        if (Role.IsAlive())
            pet.Fly(Role, weizi);
    }

    // ---- Other models

    /// <summary>Shows something else than a figure: a pet in its own window.</summary>
    public void CreateModel(string model, Vector3 pos, Quaternion rot)
    {
        if (!Container.IsAlive() || Container.Find("RoleTrans") is not { } place)
            return;
        place.Transform.DestroyChildren();
        Role = AssetManage.Instance.LoadSceneObject(model);
        if (Role == null)
            return;
        Outfit.Lighten(Role);
        Role.Transform.SetParent(place.Transform);
        Role.Transform.LocalPosition = pos;
        Role.Transform.LocalScale = Vector3.One;
        Role.Transform.LocalRotation = rot;
        Role.SetLayer(FigureLayer);
    }

    public void Dispose()
    {
        DestroyPetModel();
        clothes?.Dispose();
        Role?.Destroy();
        Container?.Destroy();
        CameraTexture?.Dispose();
        RoleAnim?.Dispose();
        Role = null;
        Container = null;
        CameraTexture = null;
        clothes = null;
    }
}
