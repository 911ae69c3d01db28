using System.Numerics;

namespace Ginkgo;

/// <summary>Shows a mesh in the world.</summary>
public abstract class Renderer : Component
{
    static readonly Material plain = new("");

    /// <summary>What hasn't changed for so many pictures is taken for furniture.</summary>
    const int PicturesUntilStill = 20;

    Material[] materials = [];
    bool isOwn;
    (int, Mesh?, Material[]?, Lightmap?) look;
    long changed;

    /// <summary>
    /// One material for each part of the mesh; the last one serves the rest. Asking for them makes copies of one's own,
    /// so that a change stays with this object.
    /// </summary>
    [NotCopied]
    public Material[] Materials
    {
        get
        {
            if (!isOwn)
                materials = [.. materials.Select(material => material.Clone())];
            isOwn = true;
            return materials;
        }
        set => (materials, isOwn) = (value, true);
    }

    /// <summary>The materials as others use them, too.</summary>
    public Material[] SharedMaterials
    {
        get => materials;
        set => (materials, isOwn) = (value, false);
    }

    [NotCopied]
    public Material? Material
    {
        get => Materials.FirstOrDefault();
        set => Materials = value == null ? [] : [value, .. materials.Skip(1)];
    }

    /// <summary>Whether dark lines are drawn around it.</summary>
    public bool HasOutline { get; set; } = true;

    /// <summary>Whether one never sees its inside, which then needn't be drawn.</summary>
    public bool IsClosed { get; set; }

    [NotCopied]
    public Lightmap? Lightmap { get; set; }

    internal abstract Mesh? Shape { get; }

    /// <summary>Where its own space lies in the world; for skin, where its bones have their root.</summary>
    internal abstract ref readonly Matrix4x4 Place { get; }

    internal virtual Rig? Skin => null;

    internal Material MaterialOf(int part) => materials.Length == 0 ? plain : materials[Math.Min(part, materials.Length - 1)];

    /// <summary>Whether it has looked the same for a while, from wherever one sees it.</summary>
    /// <param name="picture">The number of the present picture.</param>
    internal bool StandsStill(long picture)
    {
        // Whoever has materials of their own may change them at any time.
        if (Skin != null || isOwn)
            return false;
        var now = (Transform.WorldVersion, Shape, materials, Lightmap);
        if (now != look)
            (look, changed) = (now, picture);
        return picture - changed >= PicturesUntilStill;
    }

    protected internal override void Shown() => Scene.Current.Space.Add(this);

    protected internal override void Hidden() => Scene.Current.Space.Remove(this);
}
