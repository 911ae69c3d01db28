using System.Text.RegularExpressions;

namespace Practice.ComputerPlayers;

/// <summary>What the regulars say, by occasion and face; read from the list beside this class.</summary>
sealed class Sayings
{
    const string Question = "when ", Answer = "re ", Characters = "simplified";

    static readonly Lazy<Sayings> house = new(() => new());

    readonly List<(string Answer, Regex Words)> questions = [];
    readonly List<Saying> sayings = [];
    readonly Dictionary<char, char> simplified = [];

    /// <summary>Read once, by whoever asks first.</summary>
    public static Sayings OfHouse => house.Value;

    Sayings()
    {
        using var file = new StreamReader(typeof(Sayings).Assembly.GetManifestResourceStream("Sayings")!);
        while (file.ReadLine() is { } line)
        {
            if (line is "" or ['#', ..])
                continue;
            var cells = line.Split('\t');
            if (cells[0].StartsWith(Question))
                questions.Add((Answer + cells[0][Question.Length..], AnyOf(cells[2])));
            else if (cells[0] == Characters)
                simplified = cells[2].Split(' ').ToDictionary(pair => pair[0], pair => pair[1]);
            else
                sayings.Add(new(cells[0], [.. cells[1].Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)], cells[2]));
        }
    }

    /// <summary>The words that fit one of some occasions, in the mouth of somebody with a face.</summary>
    public IEnumerable<string> For(int face, params IReadOnlyList<string> occasions) =>
        from saying in sayings
        where occasions.Contains(saying.Occasion) && (saying.Faces.Length == 0 || saying.Faces.Contains(face))
        select saying.Words;

    /// <summary>The occasion that a player's words make.</summary>
    public string AnswerTo(string words) => questions.Find(question => question.Words.IsMatch(words)).Answer ?? Answer + "else";

    /// <summary>What somebody has said, for those who read Simplified.</summary>
    public string InSimplified(string words) => string.Concat(words.Select(sign => simplified.GetValueOrDefault(sign, sign)));

    /// <summary>Latin words count only as whole ones: "hi" isn't said in "this".</summary>
    static Regex AnyOf(string words) => new(
        string.Join('|', words.Split('|').Select(word => char.IsAscii(word[0]) ? $"(?<![A-Za-z]){word}(?![A-Za-z])" : word)),
        RegexOptions.IgnoreCase);

    sealed record Saying(string Occasion, int[] Faces, string Words);
}
