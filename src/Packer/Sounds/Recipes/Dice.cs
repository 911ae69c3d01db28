namespace Packer.Sounds;

/// <summary>Chance that falls the same way in every build: the same seed text gives the same sound.</summary>
sealed class Dice
{
    ulong state = 1469598103934665603;

    public Dice(string seed)
    {
        foreach (var letter in seed)
            state = (state ^ letter) * 1099511628211;
    }

    /// <summary>0 up to 1.</summary>
    public double Roll()
    {
        state += 0x9E3779B97F4A7C15;
        var z = state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return ((z ^ (z >> 31)) >> 11) * (1.0 / (1ul << 53));
    }

    /// <summary>-1 to 1, evenly: white noise.</summary>
    public double Noise() => 2 * Roll() - 1;

    /// <summary>-1 to 1, mostly near 0: how a hand misses the beat.</summary>
    public double Sway() => (Roll() + Roll() + Roll()) / 1.5 - 1;
}
