using System.Numerics;

namespace Game;

/// <summary>A scroll view whose content moves along a slanted line when it is drawn up or down.</summary>
public sealed class ScrollRectByOffset : ScrollRect
{
    /// <summary>In degrees from the vertical.</summary>
    public float m_Angle { get; set; } = 45;

    protected override void PlaceContent(Vector2 position)
    {
        var present = Content!.AnchoredPosition;
        if (Horizontal && Vertical)
            position.X = present.X + (position.Y - present.Y) * MathF.Tan(m_Angle * MathF.PI / 180);
        base.PlaceContent(position);
    }
}
