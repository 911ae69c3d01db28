/*
 * Furnishes the room when the component starts, and again whenever UpdateMahJongDesktop finds that
 * the host's models have changed. What it places goes into one list, from which Clean destroys the
 * old set before the next is built.
 */
using System.Numerics;

namespace Game.Fight;

/// <summary>Furnishes the room: a table, a chair for each guest, and what lies around them.</summary>
public sealed class MahJongDesktopFactor : GameMonoBase
{
    internal const string Room = "Background_02";

    readonly List<SceneObject> furniture = [];
    string[] brought = [];

    public static MahJongDesktopFactor Instance { get; private set; } = null!;

    protected override void Created() => Instance = this;

    protected override void Started()
    {
        base.Started();
        UpdateMahJongDesktop();
    }

    /// <summary>Each game may have another host, with furniture of their own.</summary>
    public void UpdateMahJongDesktop()
    {
        int[] kinds = [HostFurniture.Desk, HostFurniture.Chair, HostFurniture.Background];
        string[] models = [.. kinds.SelectMany(HostFurniture.All).Select(row => row.model)];
        // Two empty lists are equal, so without the count a host who brings nothing would get no
        // house furniture on the first call. The count also forces a rebuild after Clean.
        if (furniture.Count > 0 && models.SequenceEqual(brought))
            return;
        Clean();
        brought = models;
        Place("Desk", HostFurniture.Make(HostFurniture.Desk, "Desk_01"));
        Place("Background", HostFurniture.Make(HostFurniture.Background, Room));
        var chairs = FightManager.Instance.playType.SeatsFaceEachOther ? 1 : 3;
        // Made anew for each chair, as one object can hang below only one node.
        for (var number = 1; number <= chairs; number++)
            Place($"Sofa/Sofa{number}", HostFurniture.Make(HostFurniture.Chair, "Chair_01"));
    }

    public void Clean()
    {
        furniture.ForEach(piece => piece.DestroyNow());
        furniture.Clear();
    }

    void Place(string path, SceneObject? piece)
    {
        if (piece == null)
        {
            Log.Error($"the table stands there without \"{path}\"");
            return;
        }
        furniture.Add(piece);
        // Rotation and scale stay as the model has them, now relative to the node; only its
        // position is dropped.
        piece.Transform.SetParent(Transform.Find(path), keepWorld: false);
        piece.Transform.LocalPosition = Vector3.Zero;
    }
}
