using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>What stands out of a face and what lies in it: nose, cheekbones, lips, chin, and the sockets of the eyes.</summary>
sealed class FaceRelief
{
    readonly Bump[] bumps;
    readonly NoseShape nose;

    public FaceRelief(bool isFemale)
    {
        nose = isFemale ? new(1.75f, 7.55f, 12.4f, .62f, .98f, .32f) : new(2.35f, 7.5f, 13.2f, .78f, 1.22f, .48f);
        // Eye sockets, cheekbones, lips, the hollow below them, chin; men have a ridge under the brows.
        // Sockets have to be hollow at the eye itself: lids travel in a straight line, and would sink into anything round.
        bumps = isFemale
            ? [new(5.0f, 12.0f, 2.4f, 1.8f, -.48f), new(6.7f, 7.9f, 1.9f, 1.4f, .36f),
               new(0, 4.95f, 1.5f, .42f, .34f), new(0, 3.70f, 1.3f, .46f, .42f), new(0, 2.75f, 1.5f, .42f, -.24f), new(0, 1.25f, 1.5f, .8f, .30f)]
            : [new(5.0f, 12.1f, 2.5f, 1.8f, -.54f), new(4.8f, 15.2f, 3.4f, .9f, .34f),
               new(6.9f, 8.0f, 1.9f, 1.3f, .36f), new(0, 4.85f, 1.7f, .42f, .26f), new(0, 3.60f, 1.5f, .46f, .34f), new(0, 2.65f, 1.7f, .45f, -.30f), new(0, 1.15f, 2.0f, .9f, .42f)];
    }

    /// <summary>How far a place of the face stands out, in head units.</summary>
    public float At(float x, float y)
    {
        float sum = nose.At(x, y);
        foreach (var bump in bumps)
            sum += bump.At(x, y);
        return sum;
    }

    /// <summary>Something soft that stands out of the front, or a hollow; mirrored where it doesn't lie in the middle.</summary>
    readonly record struct Bump(float X, float Y, float Width, float High, float Out)
    {
        public float At(float x, float y) => Out * MathF.Exp(-.5f * (Sq(((X == 0 ? x : MathF.Abs(x)) - X) / Width) + Sq((y - Y) / High)));
    }

    /// <summary>A ridge that rises from between the eyes to the tip and falls steeply below it, with two wings.</summary>
    readonly record struct NoseShape(float Out, float Tip, float Top, float Bridge, float Wide, float Wings)
    {
        public float At(float x, float y)
        {
            float up = Clamp01((Top - y) / (Top - Tip)), ridge = y > Tip ? up * up * (1.55f - .55f * up) : Smooth(Tip - 1.25f, Tip - .1f, y);
            float half = Lerp(Bridge, Wide, Smooth(Tip + 3, Tip, y));
            float wings = Wings * MathF.Exp(-.5f * (Sq((MathF.Abs(x) - Wide * 1.25f) / .46f) + Sq((y - Tip + .25f) / .50f)));
            return Out * ridge * MathF.Exp(-Sq(x / half) * .8f) + wings;
        }
    }
}
