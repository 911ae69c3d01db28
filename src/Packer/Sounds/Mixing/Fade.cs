/*
 * Shapes the ends of a sound in place, both along the same half cosine.
 */
namespace Packer.Sounds;

/// <summary>Ends that don't click.</summary>
static class Fade
{
    public static void In(Span<float> sound, int length)
    {
        // A sound shorter than the fade gets the whole curve, squeezed.
        length = Math.Min(sound.Length, length);
        for (var i = 0; i < length; i++)
            sound[i] *= Part(i, length);
    }

    public static void Out(Span<float> sound, int length)
    {
        length = Math.Min(sound.Length, length);
        for (var i = 0; i < length; i++)
            sound[^(i + 1)] *= Part(i, length);
    }

    /// <summary>
    /// Starts at exactly 0 and stops short of 1: length 4 gives 0, 0.15, 0.5, 0.85.
    /// </summary>
    static float Part(int i, int length) => (float)(0.5 - 0.5 * Math.Cos(Math.PI * i / length));
}
