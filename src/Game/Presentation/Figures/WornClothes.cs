using System.Numerics;
using Game.Data;

namespace Game.General;

/// <summary>What a figure wears, a model in each place, all of it fitted over the body.</summary>
sealed class WornClothes : IDisposable
{
    /// <summary>What a woman and a man wear who have no top on.</summary>
    const string ShirtForNone = "Shirt_012 Variant", MensShirtForNone = "m_undershirt";

    /// <summary>Clothes wait far from everything until they hang on the figure's bones.</summary>
    static readonly Vector3 aside = new(10, 10, 10);

    readonly SceneObject figure;
    readonly sync? bones;
    readonly int sex;
    readonly bool isFar;
    readonly Outfit outfit = new();
    readonly Dictionary<EquipType, (SceneObject Object, string Model)> worn = [];
    bool isDressing;

    public WornClothes(SceneObject figure, SkinnedMeshRenderer body, int sex, bool isFar)
    {
        this.figure = figure;
        this.sex = sex;
        this.isFar = isFar;
        bones = figure.GetComponent<sync>();
        outfit.SetBody(body);
    }

    public SceneObject? this[EquipType place] => worn.TryGetValue(place, out var cloth) ? cloth.Object : null;

    /// <summary>Puts on all of this and takes off everything else.</summary>
    public void Dress(ClothMsg[] clothes, int layer)
    {
        var rows = DataManager.Instance.RoleClothesTable;
        isDressing = true;
        for (var place = 1; place < (int)EquipType.Total; place++)
        {
            Wear((EquipType)place,
                clothes.Select(cloth => rows[cloth.Id]).FirstOrDefault(row => row.mountpoint == place)?.model ?? "", layer);
        }
        if (this[EquipType.Shirt] == null)
            Wear(EquipType.Shirt, sex == Gender.Woman ? ShirtForNone : MensShirtForNone, layer);
        isDressing = false;
        outfit.Fit();
    }

    /// <summary>Wears a model in a place; an empty name clears it. One broken garment doesn't keep the figure from its others.</summary>
    public void Wear(EquipType place, string model, int layer) => Guard.Run(() =>
    {
        if (model == "")
            Set(place, null, "");
        else if (!worn.TryGetValue(place, out var before) || before.Model != model)
            Take(place, model, layer);
    });

    /// <summary>Takes off all but the face and the hair.</summary>
    public void TakeOff(int layer)
    {
        for (var place = EquipType.Coat; place < EquipType.Total; place++)
            Wear(place, "", layer);
    }

    void Take(EquipType place, string model, int layer)
    {
        if (AssetManage.Instance.LoadSceneObject(model) is not { } cloth)
        {
            Log.Error("物体 " + model + " 不存在");
            return;
        }
        cloth.Transform.SetParent(figure.Transform.Parent);
        cloth.Transform.Position = aside;
        cloth.Transform.LocalScale = layer == 10 ? new(.2f) : figure.Transform.LocalScale;
        cloth.SetLayer(layer);
        Set(place, cloth, model);
    }

    public void Set(EquipType place, SceneObject? cloth, string model)
    {
        if (worn.Remove(place, out var before))
        {
            outfit.Remove(before.Object);
            bones?.RemoveTarget(before.Object);
            before.Object.Destroy();
        }
        if (cloth != null)
        {
            if (place is EquipType.Coat or EquipType.Shirt && cloth.Find("Chest") is { } chest)
                chest.IsActive = sex == Gender.Woman;
            if (place is EquipType.Trouser or EquipType.Stocking or EquipType.Shoe)
                cloth.GetComponentsBelow<SkinnedMeshRenderer>(withHidden: true).ForEach(surface => surface.IsClosed = true);
            worn[place] = (cloth, model);
            bones?.AddTarget(cloth);
            // From near one sees between the legs, where the coarse trousers are closed.
            outfit.Add(cloth, isFar || Device.IsThrifty && place != EquipType.Trouser);
        }
        if (!isDressing)
            outfit.Fit();
    }

    public void Dispose()
    {
        isDressing = true;
        foreach (var place in worn.Keys.ToArray())
            Set(place, null, "");
        outfit.Dispose();
    }
}
