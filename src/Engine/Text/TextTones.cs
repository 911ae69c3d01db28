namespace Ginkgo;

/// <summary>
/// The colours in which words can be read on one kind of ground. The game's data know only bright red, yellow and so on;
/// each of those becomes the tone of its hue.
/// </summary>
/// <param name="Plain">Stands for white, black and brown, with which data mean no colour at all.</param>
public readonly record struct TextTones(Color Red, Color Yellow, Color Green, Color Blue, Color Violet, Color Grey, Color Plain)
{
    const float Pale = .2f, Dark = .35f, Brown = .65f, White = .9f;

    /// <summary>One colour for all, as the label of a button has.</summary>
    public TextTones(Color color) : this(color, color, color, color, color, color, color) { }

    public Color Of(Color given)
    {
        var opaque = given.WithAlpha(1);
        // A colour that is one of the tones already stays as it is.
        if (opaque == Red || opaque == Yellow || opaque == Green || opaque == Blue || opaque == Violet || opaque == Grey || opaque == Plain)
            return given;
        return Tone(given) is var tone ? tone.WithAlpha(tone.A * given.A) : default;
    }

    Color Tone(Color given)
    {
        var high = MathF.Max(given.R, MathF.Max(given.G, given.B));
        var low = MathF.Min(given.R, MathF.Min(given.G, given.B));
        if (high < Dark)
            return Plain;
        if (high - low < Pale * high)
            return high > White ? Plain : Grey;
        var hue = given.Hue;
        if (high < Brown && hue < 50)
            return Plain;
        return hue switch
        {
            < 20 or >= 330 => Red,
            < 70 => Yellow,
            < 165 => Green,
            < 255 => Blue,
            _ => Violet,
        };
    }
}
