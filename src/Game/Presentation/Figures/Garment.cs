namespace Game.General;

/// <summary>Something that can be worn, from hair to shoes.</summary>
public sealed class Garment : Component
{
    /// <summary>Its place from the skin outwards; garments with higher numbers hide those below them.</summary>
    public int Layer { get; set; }

    /// <summary>The layers that nobody wears below it: a dress takes the place of skirt and shirt.</summary>
    public int[] Replaces { get; set; } = [];
}
