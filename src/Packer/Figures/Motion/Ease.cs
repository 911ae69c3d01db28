namespace Packer.Figures.Motion;

/// <summary>How a pose is reached.</summary>
public enum Ease
{
    /// <summary>Soft at both ends.</summary>
    Soft,
    Out,
    In,
    /// <summary>With a little overshoot.</summary>
    Back,
}
