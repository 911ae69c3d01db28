namespace Packer.Figures.Motion;

/// <summary>The fingers of a hand, thumb first: 0 is straight, 1 closed; the last number spreads them.</summary>
public readonly record struct Curl(float Thumb, float Index, float Middle, float Ring, float Little, float Spread = 0)
{
    public static readonly Curl Flat = new(.15f, .18f, .20f, .22f, .25f, .2f), Open = new(.15f, .06f, .08f, .12f, .18f, .6f);

    public float Of(int finger) => finger switch { 0 => Thumb, 1 => Index, 2 => Middle, 3 => Ring, _ => Little };

    public static Curl Mix(in Curl a, in Curl b, float t)
    {
        float Lerp(float x, float y) => x + (y - x) * t;
        return new(Lerp(a.Thumb, b.Thumb), Lerp(a.Index, b.Index), Lerp(a.Middle, b.Middle), Lerp(a.Ring, b.Ring), Lerp(a.Little, b.Little), Lerp(a.Spread, b.Spread));
    }
}
