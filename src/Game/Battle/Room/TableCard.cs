using System.Numerics;

namespace Game.Fight;

/// <summary>Makes single cards for the table in space.</summary>
static class TableCard
{
    /// <summary>A card's middle in its own space: it turns about a point below its lower edge.</summary>
    public static readonly Vector3 Middle = new(0, .0086f, 0);

    /// <summary>How high cards rise on their way.</summary>
    const float Arc = .05f;

    /// <summary>Where a card is that is thrown from one place to another.</summary>
    public static Vector3 OnItsWay(Vector3 from, Vector3 to, float share) =>
        Vector3.Lerp(from, to, share) + new Vector3(0, Arc * 4 * share * (1 - share), 0);

    public static Transform Make(int card, Transform place)
    {
        var made = AssetManage.Instance.LoadSceneObject("KaPai", place)?.Transform
            ?? throw new InvalidDataException("no archive holds a card");
        Paint(made, card);
        return made;
    }

    /// <summary>Gives a card its face, and the back of the set that is played with. Without such a material it stays as it is.</summary>
    /// <param name="face">The card's id, or the number of a golden face.</param>
    public static void Paint(Transform made, int face)
    {
        if (HostFurniture.CardMaterial(face) is { } material)
            made.SceneObject.GetComponent<Renderer>()?.SharedMaterials = [material];
    }
}
