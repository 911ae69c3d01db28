namespace Packer.Sounds;

/// <summary>Turns down around each peak that would be too high, as smoothly as a hand on the fader.</summary>
static class Limiter
{
    const double Ceiling = 0.84; // -1.5 dBFS: what lies between two samples stays below -1
    const int Reach = Track.Rate / 250; // 4 ms before and after

    /// <summary>False when there was no peak.</summary>
    public static bool Limit(Track track)
    {
        var gains = new float[track.Length];
        var any = false;
        for (var i = 0; i < gains.Length; i++)
        {
            var peak = Math.Max(Math.Abs(track.Left[i]), Math.Abs(track.Right[i]));
            gains[i] = peak > Ceiling ? (float)(Ceiling / peak) : 1;
            any |= gains[i] < 1;
        }
        if (!any)
            return false;
        gains = Recover(LeastWithinReach(gains, track.Loops), track.Loops);
        Apply(track, gains);
        return true;
    }

    /// <summary>In a loop the end lies before the beginning.</summary>
    static int Place(int i, int length, bool loops) => i switch
    {
        < 0 => loops ? i + length : 0,
        _ when i >= length => loops ? i - length : length - 1,
        _ => i,
    };

    static float[] LeastWithinReach(float[] gains, bool loops)
    {
        var length = gains.Length;
        var least = new float[length];
        var queue = new int[length + 2 * Reach]; // places whose gains rise: the first is the least in reach
        int first = 0, end = 0;
        for (var i = -Reach; i < length + Reach; i++)
        {
            var gain = gains[Place(i, length, loops)];
            while (end > first && gains[Place(queue[end - 1], length, loops)] >= gain)
                end--;
            queue[end++] = i;
            if (queue[first] < i - 2 * Reach)
                first++;
            if (i >= Reach)
                least[i - Reach] = gains[Place(queue[first], length, loops)];
        }
        return least;
    }

    /// <summary>After a peak the gain comes back over 80 ms.</summary>
    static float[] Recover(float[] least, bool loops)
    {
        var recovery = Math.Exp(-1 / (0.08 * Track.Rate));
        var gains = new float[least.Length];
        double gain = 1;
        for (var i = loops ? -Track.Rate / 2 : 0; i < gains.Length; i++)
        {
            gain = Math.Min(least[Place(i, gains.Length, loops)], 1 - (1 - gain) * recovery);
            if (i >= 0)
                gains[i] = (float)gain;
        }
        return gains;
    }

    /// <summary>Turns the track down by the mean of the gains within reach, so that no step is heard.</summary>
    static void Apply(Track track, float[] gains)
    {
        float At(int i) => gains[Place(i, gains.Length, track.Loops)];
        double sum = 0;
        for (var i = -Reach; i <= Reach; i++)
            sum += At(i);
        for (var i = 0; i < gains.Length; i++)
        {
            var mean = (float)(sum / (2 * Reach + 1));
            track.Left[i] *= mean;
            track.Right[i] *= mean;
            sum += At(i + Reach + 1) - At(i - Reach);
        }
    }
}
