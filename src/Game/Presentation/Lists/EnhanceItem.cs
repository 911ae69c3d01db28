namespace Game;

/// <summary>A cell of a carousel. A click brings it to the middle.</summary>
public sealed class EnhanceItem : Component, IPointerClick
{
    /// <summary>Its place on the ring, whose way round is 1.</summary>
    public float CenterOffSet { get; set; }

    public Action<EnhanceItem>? OnChosen { get; set; }

    public void OnPointerClick(PointerEvent pointer) => OnChosen?.Invoke(this);
}
