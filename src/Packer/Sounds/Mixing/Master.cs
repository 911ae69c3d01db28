namespace Packer.Sounds;

/// <summary>The last steps: no rumble, the wanted loudness, no peak above the ceiling, clean ends.</summary>
static class Master
{
    const double Silence = 0.0008; // -62 dBFS

    public static Track Finish(Track track, Settings settings)
    {
        track.Filter(Biquad.HighPass(settings.Number("low", 40)));
        if (settings.Number("top", track.Loops ? 3 : 0) is not 0 and var top)
            track.Filter(Biquad.HighShelf(6500, top)); // strings made by delay lines lack air
        var wanted = settings.Number("loud", track.Loops ? -16 : -20);
        for (var pass = 0; pass < 3; pass++)
        {
            var heard = track.Loops ? Loudness.Whole(track) : Loudness.Loudest(track);
            track.Scale(Math.Pow(10, (wanted - heard) / 20));
            if (!Limiter.Limit(track))
                break;
        }
        return track.Loops ? track : Trim(track);
    }

    /// <summary>Cuts off what nobody hears any more, and lets both ends begin and end at nothing.</summary>
    static Track Trim(Track track)
    {
        var end = track.Length;
        while (end > 1 && Math.Abs(track.Left[end - 1]) < Silence && Math.Abs(track.Right[end - 1]) < Silence)
            end--;
        var trimmed = track.Cut(end + Track.Rate / 50);
        foreach (var side in trimmed.Sides)
        {
            Fade.In(side, 16);
            Fade.Out(side, Math.Min(side.Length / 4, Track.Rate / 30));
        }
        return trimmed;
    }
}
