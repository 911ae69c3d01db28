using System.Numerics;

namespace Ginkgo;

/// <summary>What one state of a control changes in its look; what it leaves open stays as the states below have it.</summary>
public sealed record StateLook
{
    public Sprite? Sprite { get; init; }

    /// <summary>Multiplies the colour of the picture.</summary>
    public Color? Tint { get; init; }

    /// <summary>The colour of the label, which belongs to the control and not to the words.</summary>
    public Color? Label { get; init; }

    /// <summary>Makes the picture brighter by this share.</summary>
    public float? Light { get; init; }

    /// <summary>From 0, in full colour, to 1, in greys.</summary>
    public float? Grey { get; init; }

    /// <summary>Moves the control with all that lies on it; it is still hit where it stands.</summary>
    public Vector2? Shift { get; init; }
    public float? Scale { get; init; }

    /// <summary>This state laid over another one.</summary>
    public StateLook Over(StateLook below) => new()
    {
        Sprite = Sprite ?? below.Sprite,
        Tint = Tint ?? below.Tint,
        Label = Label ?? below.Label,
        Light = Light ?? below.Light,
        Grey = Grey ?? below.Grey,
        Shift = Shift ?? below.Shift,
        Scale = Scale ?? below.Scale,
    };
}
