namespace Packer.Figures.Body;

/// <summary>
/// A joint of a figure. In the scene it is two nodes: clips turn the one, sliders change its control node, and skin hangs on that.
/// </summary>
public sealed class Joint(string name, int index, Joint? parent, Vector3 rest)
{
    public string Name => name;
    public int Index => index;
    public Joint? Parent => parent;

    /// <summary>Where it lies at rest, in metres; no joint is turned at rest.</summary>
    public Vector3 Rest { get; set; } = rest;

    /// <summary>It hangs below its parent's control node, so that the parent's sliders take it along.</summary>
    public bool Carried { get; init; }

    public string Control => name + "_ctrl";

    /// <summary>The node that skin hangs on.</summary>
    public string SkinNode { get; init; } = name + "_ctrl";
}
