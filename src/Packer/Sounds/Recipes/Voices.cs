namespace Packer.Sounds;

/// <summary>
/// The short calls at the card table. Nobody speaks: each voice is an instrument, each call a figure that sounds like the
/// cards it names. The file has a line for every voice and a line for every call, both with settings if they want some; each
/// voice plays each call.
/// </summary>
static class Voices
{
    public static IEnumerable<SoundSource> Read(Line[] lines)
    {
        var voices = lines.Where(line => line.Words is ["voice", _, _, ..]).ToArray();
        var calls = lines.Where(line => line.Words is ["call", _, _, ..] && line.Text.Contains('|')).ToArray();
        Line[] common = [.. lines.Except(voices).Except(calls)];
        return
            from voice in voices
            from call in calls
            let name = $"{voice.Words[1]}_{call.Words[1]}"
            // The players' two spoken languages sound alike here.
            select new SoundSource($"G_{name}", [$"P_{name}"],
            [
                .. common,
                call with { Text = string.Join(' ', call.Words.Skip(2).TakeWhile(word => word[0] != '|')) },
                voice with { Text = $"part voice {string.Join(' ', voice.Words[2..])}" },
                call with { Text = $"{Section.Chords} | 1 |" },
                call with { Text = $"voice {call.Text[call.Text.IndexOf('|')..]}" },
            ]);
    }
}
