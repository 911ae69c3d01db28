using System.Numerics;

namespace Ginkgo;

/// <summary>
/// The light of a scene. Colours of light and shadow aren't given: they come out of each surface's own colour.
/// A camera takes the first one that is shown on its own layer, or else on one that it sees.
/// </summary>
public sealed class Light : Component
{
    /// <summary>The direction towards the lantern.</summary>
    public Vector3 Key { get; set; } = new(.45f, .62f, .64f);

    /// <summary>The direction towards the cool side, and what comes from there.</summary>
    public Vector3 Fill { get; set; } = new(-.85f, -.05f, .35f);
    public Color FillColor { get; set; } = Color.Parse("2B6E63");

    /// <summary>The direction towards the light behind.</summary>
    public Vector3 Rim { get; set; } = new(-.55f, .35f, -.75f);
    public Color RimColor { get; set; } = Color.Parse("FFD9A0");
    public float RimStrength { get; set; } = .32f;

    /// <summary>Light gained for each unit in each direction: the long gradient that every painting has.</summary>
    public Vector3 Fade { get; set; }

    /// <summary>Where the gradient is neutral.</summary>
    public Vector3 FadeFrom { get; set; }

    /// <summary>Counts the gradient from each figure's own feet, for figures that are shown one by one.</summary>
    public bool FollowsFigures { get; set; }

    /// <summary>Between these heights the light falls to <see cref="LowLight"/>: the shadow of a table.</summary>
    public Vector2 Low { get; set; } = new(-2, -1);
    public float LowLight { get; set; } = 1;

    protected internal override void Shown() => Scene.Current.Space.Add(this);

    protected internal override void Hidden() => Scene.Current.Space.Remove(this);
}
