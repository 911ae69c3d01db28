using System.Text.RegularExpressions;

namespace Packer.Sounds;

/// <summary>Reads chords such as "6m7", "5.13" or "4maj7/6" and leads their voices the shortest way from one to the next.</summary>
static partial class Harmony
{
    static readonly int[] scale = [0, 2, 4, 5, 7, 9, 11];

    /// <summary>Semitones above the root. Where a ninth is asked for, the bass has the root and the chord leaves it out.</summary>
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["69"] = [2, 4, 7, 9],
        ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10],
        ["add9"] = [0, 2, 4, 7], ["madd9"] = [0, 2, 3, 7], ["9"] = [2, 4, 7, 10], ["maj9"] = [2, 4, 7, 11], ["m9"] = [2, 3, 7, 10],
        ["13"] = [2, 4, 9, 10], ["m11"] = [3, 5, 7, 10], ["lyd"] = [2, 4, 6, 11],
        ["sus"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["7sus"] = [0, 5, 7, 10], ["9sus"] = [2, 5, 7, 10],
        ["dim"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10],
    };

    /// <summary>The semitones of a degree above the key's first note: "6" is 9, "b7" is 10.</summary>
    public static int Degree(string text)
    {
        var shift = text[0] switch { '#' => 1, 'b' => -1, _ => 0 };
        return scale[text[^1] - '1'] + shift;
    }

    public static Chord Read(string text, int key, Chord? before)
    {
        var match = ChordText().Match(text);
        if (!match.Success || !kinds.TryGetValue(match.Groups["kind"].Value, out var kind))
            throw new FormatException($"'{text}' is no chord");
        var root = key + Degree(match.Groups["root"].Value);
        var bass = match.Groups["bass"] is { Success: true } other ? key + Degree(other.Value) : root;
        var low = 33 + Mod(bass - 33, 12); // A1 to G#2
        var fifth = low + Mod(root + (kind.Contains(6) && !kind.Contains(7) ? 6 : 7) - low, 12);
        return new(Lead(root, kind, before), low, fifth > 45 ? fifth - 12 : fifth);
    }

    /// <summary>Of all ways to lay four voices between D3 and E5, takes the one to which they move least.</summary>
    static int[] Lead(int root, int[] kind, Chord? before)
    {
        var tones = kind.Select(k => Mod(root + k, 12)).ToArray();
        var best = (Cost: double.MaxValue, Voices: Array.Empty<int>());
        // Three tones make four voices by doubling the root or the fifth.
        int[][] choices = tones.Length == 4 ? [tones] : [[.. tones, tones[0]], [.. tones, tones[2]]];
        foreach (var choice in choices)
            Lay(choice, 0, new int[4]);
        return best.Voices;

        void Lay(int[] choice, int voice, int[] voices)
        {
            if (voice == 4)
            {
                int[] sorted = [.. voices.Order()];
                if (Cost(sorted, before) is var cost && cost < best.Cost)
                    best = (cost, sorted);
                return;
            }
            for (var pitch = 50 + Mod(choice[voice] - 50, 12); pitch <= 76; pitch += 12)
            {
                voices[voice] = pitch;
                Lay(choice, voice + 1, voices);
            }
        }
    }

    static double Cost(int[] voices, Chord? before)
    {
        var cost = 0.8 * Math.Abs(voices.Average() - 62) + 0.5 * Math.Max(0, voices[3] - voices[0] - 14);
        for (var i = 0; i < 4; i++)
        {
            if (before is not null)
            {
                var move = Math.Abs(voices[i] - before.Voices[i]);
                cost += move + (move > 4 ? 3 : 0);
            }
            if (voices.Contains(voices[i] - 13))
                cost += 8; // a minor ninth is sour wherever it lies
            if (i == 0)
                continue;
            cost += (voices[i] - voices[i - 1]) switch
            {
                0 => 12,
                1 => i == 3 ? 8 : 3, // a semitone rubs, least in the middle
                < 4 and var narrow when voices[i - 1] < 54 => 6 - narrow, // and growls down there
                > 9 => 4,
                _ => 0,
            };
        }
        return cost;
    }

    static int Mod(int value, int by) => (value % by + by) % by;

    [GeneratedRegex(@"^(?<root>[#b]?[1-7])\.?(?<kind>[a-z0-9]*?)(/(?<bass>[#b]?[1-7]))?$")]
    private static partial Regex ChordText();
}
