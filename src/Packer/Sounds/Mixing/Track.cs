namespace Packer.Sounds;

/// <summary>A stretch of stereo sound. In a loop, what rings past the end sounds at the beginning.</summary>
sealed class Track(int length, bool loops)
{
    public const int Rate = ClipFormat.Rate;

    public readonly float[] Left = new float[length], Right = new float[length];

    public int Length => length;
    public double Seconds => (double)length / Rate;
    public bool Loops => loops;
    public float[][] Sides => [Left, Right];

    /// <summary>How many samples last so many seconds.</summary>
    public static int Count(double seconds) => (int)(seconds * Rate);

    /// <summary>Lays a sound at a time in seconds; pan runs from -1 (left) to 1 (right) at equal power.</summary>
    public void Add(ReadOnlySpan<float> sound, double start, double gain, double pan)
    {
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        var left = (float)(gain * Math.Cos(angle) * Math.Sqrt(2));
        var right = (float)(gain * Math.Sin(angle) * Math.Sqrt(2));
        var at = (int)Math.Round(start * Rate);
        at = loops ? (at % length + length) % length : Math.Max(0, at);
        while (!sound.IsEmpty && at < length)
        {
            var part = sound[..Math.Min(sound.Length, length - at)];
            Samples.Add(Left.AsSpan(at, part.Length), part, left);
            Samples.Add(Right.AsSpan(at, part.Length), part, right);
            sound = sound[part.Length..];
            at = loops ? 0 : length;
        }
    }

    public void Add(Track other, double gain)
    {
        Samples.Add(Left, other.Left, (float)gain);
        Samples.Add(Right, other.Right, (float)gain);
    }

    public void Scale(double gain)
    {
        Samples.Scale(Left, (float)gain);
        Samples.Scale(Right, (float)gain);
    }

    /// <summary>Filters both sides. In a loop the filter first hears the end, so that the beginning continues it.</summary>
    public void Filter(Biquad filter)
    {
        var (left, right) = (filter, filter);
        if (loops)
            for (var i = Math.Max(0, length - Rate); i < length; i++)
            {
                left.Next(Left[i]);
                right.Next(Right[i]);
            }
        for (var i = 0; i < length; i++)
        {
            Left[i] = (float)left.Next(Left[i]);
            Right[i] = (float)right.Next(Right[i]);
        }
    }

    public Track Cut(int end)
    {
        var cut = new Track(Math.Min(length, end), false);
        Left.AsSpan(0, cut.Length).CopyTo(cut.Left);
        Right.AsSpan(0, cut.Length).CopyTo(cut.Right);
        return cut;
    }
}
