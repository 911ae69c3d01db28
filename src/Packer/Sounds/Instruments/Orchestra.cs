namespace Packer.Sounds;

/// <summary>
/// The instruments of the house. "instrument guzheng string ..." makes one from a family of the synthesizer,
/// "instrument pipa guzheng ..." begins as a copy of another; indented lines go on with the settings.
/// </summary>
sealed class Orchestra
{
    static readonly Dictionary<string, Func<Settings, Instrument>> families = new()
    {
        ["string"] = settings => new PluckedString(settings),
        ["flute"] = settings => new BambooFlute(settings),
        ["struck"] = settings => new StruckThing(settings),
        ["epiano"] = settings => new ElectricPiano(settings),
        ["reeds"] = settings => new Reeds(settings),
        ["air"] = settings => new MovingAir(settings),
    };

    readonly Dictionary<string, (Func<Settings, Instrument> Build, Settings Settings)> instruments = [];
    Settings? open;

    public static Orchestra Read(IEnumerable<Line> lines, RecipeFaults faults)
    {
        var orchestra = new Orchestra();
        foreach (var line in lines)
            faults.Try(line, () => orchestra.Read(line));
        return orchestra;
    }

    /// <summary>Gives a part its instrument, with the changes that the part asks for.</summary>
    public Part Hire(string part, string instrument, string[] changes)
    {
        if (!instruments.TryGetValue(instrument, out var found))
            throw new FormatException($"there is no instrument '{instrument}'");
        var settings = new Settings(found.Settings);
        settings.Read(changes);
        return new(part, found.Build(settings), settings);
    }

    void Read(Line line)
    {
        if (line.Words is not ["instrument", var name, var origin, .. var changes])
        {
            (open ?? throw new FormatException("settings before the first instrument")).Read(line.Words);
            return;
        }
        // "epiano" is a family and then an instrument of that family: the instrument is meant once it exists.
        var copied = instruments.GetValueOrDefault(origin);
        var build = copied.Build ?? families.GetValueOrDefault(origin)
            ?? throw new FormatException($"there is no instrument or family '{origin}'");
        open = new(copied.Settings);
        instruments[name] = (build, open);
        open.Read(changes);
    }
}
