using System.Numerics;

namespace Game.Fight;

/// <summary>Makes single cards for the table in space.</summary>
static class TableCard
{
    /// <summary>A card's middle in its own space: it turns about a point below its lower edge.</summary>
    public static readonly Vector3 Middle = new(0, .0086f, 0);

    public static Transform Make(int card, Transform place)
    {
        var made = AssetManage.Instance.LoadSceneObject("KaPai", place)?.Transform ?? throw new InvalidDataException("no archive holds a card");
        Paint(made, card);
        return made;
    }

    /// <summary>Gives a card its face, and the back of the set that is played with. Without such a material it stays as it is.</summary>
    public static void Paint(Transform made, int card)
    {
        if (AssetManage.Instance.GetMaterrial(HostFurniture.CardMaterial(card)) is { } material)
            made.SceneObject.GetComponent<Renderer>()?.SharedMaterials = [material];
    }
}
