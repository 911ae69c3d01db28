using System.Numerics;

namespace Ginkgo;

/// <summary>What the state of a control adds at this moment to the colours and the place of its picture or its label.</summary>
/// <param name="Tint">Multiplies the colours.</param>
/// <param name="Light">Brighter by this share.</param>
/// <param name="Grey">From 0, in full colour, to 1, in greys.</param>
/// <param name="Shift">How far the control has moved with all that lies on it.</param>
/// <param name="Scale">Its size, counted from its middle.</param>
public readonly record struct Look(Color Tint, float Light, float Grey, Vector2 Shift, float Scale)
{
    /// <summary>Stands in for the sprite that the picture itself has.</summary>
    public Sprite? Sprite { get; init; }

    /// <summary>Stands in for the colour that the label itself has.</summary>
    public Color? Ink { get; init; }

    public static readonly Look Plain = new(Color.White, 0, 0, Vector2.Zero, 1);

    public bool IsMoved => Shift != Vector2.Zero || Scale != 1;

    public static Look Of(StateLook state) => new(
        state.Tint ?? Color.White, state.Light ?? 0, state.Grey ?? 0,
        state.Shift ?? Vector2.Zero, state.Scale ?? 1)
    {
        Sprite = state.Sprite,
    };

    public static Look Lerp(in Look a, in Look b, float t) => new(
        Color.Lerp(a.Tint, b.Tint, t), float.Lerp(a.Light, b.Light, t), float.Lerp(a.Grey, b.Grey, t),
        Vector2.Lerp(a.Shift, b.Shift, t), float.Lerp(a.Scale, b.Scale, t))
    {
        Sprite = b.Sprite,
        Ink = b.Ink,
    };
}
