namespace Packer.Figures.Output;

/// <summary>
/// From the generator's metres, in which x points to the figure's left, to the game's units, in which it points to the figure's right.
/// </summary>
public static class Units
{
    /// <summary>The height at which close cameras look, 0.63, lies midway between the eyes of both sexes (1.48 and 1.56 m).</summary>
    public const float PerMetre = .63f / 1.52f;

    /// <summary>How large a pet's model is for its true size.</summary>
    public const float PetSize = .4f;

    public static Vector3 Point(Vector3 metres) => Direction(metres) * PerMetre;

    public static Vector3 Direction(Vector3 d) => d with { X = -d.X };

    public static Quaternion Rotation(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);
}
