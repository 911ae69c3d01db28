using System.Text.RegularExpressions;

namespace Packer.Sounds;

/// <summary>One note of a part: times in seconds, pitch in semitones (69 is A4, 440 Hz), strength 0 to 1.</summary>
sealed partial record Note(double Start, double Length, double Pitch, double Strength)
{
    /// <summary>The pitch to which the string is pressed, or the breath bent, after the attack.</summary>
    public double SlideTo { get; init; } = Pitch;

    /// <summary>Played as a quick row of strokes.</summary>
    public bool Tremolo { get; init; }

    /// <summary>With a wide vibrato.</summary>
    public bool Shake { get; init; }

    /// <summary>Reached from a little below.</summary>
    public bool Scoop { get; init; }

    public double End => Start + Length;

    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>Reads "F#5" as a number of semitones.</summary>
    public static double ReadPitch(string name)
    {
        var match = PitchName().Match(name);
        if (!match.Success)
            throw new FormatException($"'{name}' is no pitch");
        var tone = "C D EF G A B".IndexOf(match.Groups[1].Value[0]) + match.Groups[2].Value switch { "#" => 1, "b" => -1, _ => 0 };
        return tone + 12 * (int.Parse(match.Groups[3].Value) + 1);
    }

    /// <summary>How far the slide has gone, 0 to 1, at a time after the attack: it waits, then moves like a finger.</summary>
    public double SlidePart(double time)
    {
        var wait = Math.Min(0.45 * Length, 0.35);
        var way = Math.Clamp((time - wait) / Math.Min(0.16, 0.4 * Length), 0, 1);
        return way * way * (3 - 2 * way);
    }

    [GeneratedRegex(@"^([A-G])([#b]?)(-?\d)$")]
    private static partial Regex PitchName();
}
