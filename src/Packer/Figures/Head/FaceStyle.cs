namespace Packer.Figures.Head;

/// <summary>Where the features sit and how they are drawn, in head units; taken from the house's painted faces.</summary>
public sealed record FaceStyle
{
    public float EyeX { get; init; } = 4.95f;
    public float EyeY { get; init; } = 11.4f;
    public float EyeWidth { get; init; } = 2.40f;
    /// <summary>How far the eye opens above and below its middle.</summary>
    public float Above { get; init; } = 1.28f;
    public float Below { get; init; } = 1.58f;
    /// <summary>How far the outer corner lies above the middle.</summary>
    public float Slant { get; init; } = .22f;
    public Vector2 Iris { get; init; } = new(1.48f, 1.80f);
    public float Lash { get; init; } = .86f;
    /// <summary>Whether the lash ends in a wing that lifts the outer corner.</summary>
    public bool Wing { get; init; } = true;

    public float BrowX { get; init; } = 5.35f;
    public float BrowY { get; init; } = 15.5f;
    public float BrowWidth { get; init; } = 2.85f;
    public float BrowThick { get; init; } = .92f;
    public float BrowArch { get; init; } = .72f;
    public float BrowSlant { get; init; } = -.12f;

    public float MouthY { get; init; } = 4.35f;
    public float MouthWidth { get; init; } = 2.45f;
    public float Smile { get; init; } = .50f;
    public bool Lips { get; init; } = true;
    public float Blush { get; init; } = .34f;

    /// <summary>Kind lines: crow's feet, a line under the eyes, a fold from the nose to the mouth.</summary>
    public bool Lines { get; init; }

    public static readonly FaceStyle Woman = new();

    public static readonly FaceStyle Man = new()
    {
        EyeX = 4.9f, EyeY = 11.7f, EyeWidth = 2.15f, Above = 1.18f, Below = 1.42f, Slant = .08f, Iris = new(1.38f, 1.66f), Lash = .56f, Wing = false,
        BrowX = 5.25f, BrowY = 15.3f, BrowWidth = 2.95f, BrowThick = .98f, BrowArch = .62f, BrowSlant = -.14f,
        MouthY = 4.2f, MouthWidth = 2.6f, Smile = .46f, Lips = false, Blush = .12f,
    };

    /// <summary>The same face some forty years later; lower lids belong to the sliders.</summary>
    public FaceStyle Older() => this with
    {
        Lash = Lash * .82f,
        Wing = false,
        Iris = Iris * new Vector2(.90f, .90f),
        BrowArch = BrowArch * .8f,
        BrowSlant = -.20f,
        Blush = Blush * .6f,
        Lines = true,
    };

    // The opening of the eye, u from the inner corner (-1) to the outer one (1).

    public float Middle(float u) => EyeY + Slant * u;

    public float Upper(float u) => Middle(u) + Above * Round(u - .06f, 2.2f, .62f);

    public float Lower(float u) => Middle(u) - Below * Round(u, 2.4f, .70f);

    /// <summary>How far the eye is open at u, beside its middle: lids move by that share.</summary>
    public float Open(float u) => (Upper(u) - Lower(u)) / (Upper(0) - Lower(0));

    static float Round(float u, float p, float q) => MathF.Pow(1 - MathF.Pow(MathF.Abs(Math.Clamp(u, -1, 1)), p), q);
}
