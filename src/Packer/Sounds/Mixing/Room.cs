namespace Packer.Sounds;

/// <summary>
/// A tea house with wooden walls: a few first reflections, then sixteen delay lines that feed each other through a
/// Hadamard matrix, so that the echo grows dense at once and keeps no pitch of its own.
/// </summary>
sealed class Room
{
    const int Block = 1024; // no line is shorter, so a whole block can be read before its echo is written

    // Milliseconds, with no common measure.
    static readonly double[] delays = [23.1, 26.9, 30.7, 33.1, 37.3, 40.9, 43.7, 47.9, 51.1, 54.7, 58.9, 62.3, 66.1, 70.3, 74.9, 79.3];
    static readonly (int Delay, float Near, float Far)[] walls =
    [
        (Track.Count(0.0093), .42f, .16f), (Track.Count(0.0127), .14f, .4f), (Track.Count(0.0179), .3f, .2f),
        (Track.Count(0.0233), .16f, .28f), (Track.Count(0.0311), .2f, .12f), (Track.Count(0.0377), .1f, .2f),
    ];

    readonly EchoLine[] lines;

    Room(double seconds) =>
        lines = [.. delays.Select(ms => new EchoLine(Track.Count(ms / 1000), Math.Pow(10, -3 * ms / 1000 / seconds)))];

    /// <summary>Turns the track into its echo, which falls by 60 dB in so many seconds.</summary>
    public static void Fill(Track track, double seconds)
    {
        track.Filter(Biquad.HighPass(180)); // a room that booms makes the bass unclear
        track.Filter(Biquad.LowPass(6500));
        var room = new Room(seconds);
        if (!track.Loops)
        {
            room.Play(track.Left, track.Right);
            return;
        }
        // The room first hears the end of a loop, so that its echo already hangs there at the beginning.
        var before = Math.Min(track.Length, Track.Count(2.5 * seconds));
        float[] left = [.. track.Left.AsSpan(^before..), .. track.Left], right = [.. track.Right.AsSpan(^before..), .. track.Right];
        room.Play(left, right);
        left.AsSpan(before).CopyTo(track.Left);
        right.AsSpan(before).CopyTo(track.Right);
    }

    void Play(float[] left, float[] right)
    {
        float[] dryLeft = [.. left], dryRight = [.. right];
        Array.Clear(left);
        Array.Clear(right);
        foreach (var (delay, near, far) in walls.Where(wall => wall.Delay < left.Length))
        {
            Samples.Add(left.AsSpan(delay), dryLeft, near);
            Samples.Add(left.AsSpan(delay), dryRight, far);
            Samples.Add(right.AsSpan(delay), dryLeft, far);
            Samples.Add(right.AsSpan(delay), dryRight, near);
        }
        for (var at = 0; at < left.Length; at += Block)
        {
            var block = at..Math.Min(at + Block, left.Length);
            Echo(dryLeft.AsSpan(block), dryRight.AsSpan(block), left.AsSpan(block), right.AsSpan(block));
        }
    }

    void Echo(ReadOnlySpan<float> dryLeft, ReadOnlySpan<float> dryRight, Span<float> left, Span<float> right)
    {
        Span<float> values = new float[lines.Length * Block];
        for (var k = 0; k < lines.Length; k++)
        {
            var line = values.Slice(k * Block, left.Length);
            lines[k].Read(line);
            Samples.Add(k % 2 == 0 ? left : right, line, (k & 2) == 0 ? 0.5f : -0.5f);
        }
        // The fast Hadamard transform: every line hears all others, and no energy is lost or made.
        for (var half = 1; half < lines.Length; half *= 2)
            for (var k = 0; k < lines.Length; k++)
                if ((k & half) == 0)
                    Samples.Cross(values.Slice(k * Block, left.Length), values.Slice((k + half) * Block, left.Length));
        for (var k = 0; k < lines.Length; k++)
        {
            var line = values.Slice(k * Block, left.Length);
            Samples.Scale(line, 1 / MathF.Sqrt(lines.Length));
            Samples.Add(line, k % 2 == 0 ? dryLeft : dryRight, (k & 4) == 0 ? 0.5f : -0.5f);
            lines[k].Write(line);
        }
    }
}
