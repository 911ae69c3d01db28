using System.Collections.Concurrent;

namespace Packer.Sounds;

/// <summary>Makes every sound of the game from the recipes in a folder, and tells how those came out that somebody has changed.</summary>
public sealed class SoundPacker(string folder, Cache cache, FaultList faults)
{
    /// <summary>Part of every key in the cache: raise it when the same recipe is to sound different.</summary>
    const int Version = 2;

    // A full chord and a card on the table together still fit the device.
    const float MusicGain = 0.55f, EffectGain = 0.7f;

    readonly Dictionary<string, Line[]> texts = Directory.Exists(folder)
        ? Directory.GetFiles(folder, "*.txt").ToDictionary(file => Path.GetFileNameWithoutExtension(file), Line.ReadAll)
        : [];

    Line[] Instruments => texts.GetValueOrDefault("instruments", []);

    public IEnumerable<string> Names => ReadSources().SelectMany(source => source.SecondNames.Prepend(source.Name));

    public IReadOnlyCollection<PackedAsset> Pack()
    {
        var orchestra = Orchestra.Read(Instruments, new(faults));
        var sounds = new ConcurrentBag<PackedAsset>();
        // The long pieces first, or the last of them would keep one core busy when all others are done.
        var sources = ReadSources().OrderByDescending(source => source.Lines.Length);
        // Each sound waits for its own notes to be played: if all threads did, nobody would be left to play them.
        var half = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        Parallel.ForEach(Partitioner.Create(sources, EnumerablePartitionerOptions.NoBuffering), half, source =>
        {
            foreach (var sound in cache.Get(Key(source), () => Make(source, orchestra)))
            {
                sounds.Add(sound);
                foreach (var name in source.SecondNames)
                    sounds.Add(sound with { Path = name });
            }
        });
        return sounds;
    }

    IEnumerable<SoundSource> ReadSources() => texts.SelectMany(text => text.Key switch
    {
        "instruments" => [],
        "voices" => Voices.Read(text.Value),
        _ => [new SoundSource(text.Key, [], text.Value)],
    });

    string Key(SoundSource source) =>
        Cache.Key([Version, source.Name, .. source.Lines.Select(line => line.Text), .. Instruments.Select(line => line.Text)]);

    PackedAsset[]? Make(SoundSource source, Orchestra orchestra)
    {
        var wrong = new RecipeFaults(faults);
        var recipe = RecipeReader.Read(source.Name, source.Lines, orchestra, wrong);
        if (wrong.Count > 0)
            return null;
        var track = Mixer.Mix(recipe);
        if (source.SecondNames is [] && !cache.IsNew)
            Console.WriteLine(SoundMeasure.Of(source.Name, track));
        var bytes = SoundWriter.Write(track, compressed: recipe.IsMusic, recipe.IsMusic && recipe.Loops ? MusicGain : EffectGain);
        return [new(AssetKind.Sound, source.Name, bytes, bytes.Length)];
    }
}
