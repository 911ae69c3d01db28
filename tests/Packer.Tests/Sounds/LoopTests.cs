/*
 * Packs one bar of music from recipes in a temporary folder and examines the samples that the clip
 * unpacks. Pack writes the recipes and returns the clip; each test opens it, calls Prepare with a
 * position and waits until Ready, which tells how far it is unpacked, has got far enough.
 */
using Ginkgo;
using Packer.Sounds;

namespace Packer.Tests.Sounds;

public sealed class LoopTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("loops").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>What is packed as music has lost its exact samples, and its coder adds silence in front.</summary>
    [Fact]
    public void Packed_music_runs_from_its_end_into_its_beginning()
    {
        var clip = Pack(tempo: 240);
        var samples = clip.Open();
        samples.Prepare(position: samples.Length);
        Assert.True(SpinWait.SpinUntil(() => samples.Ready == samples.Length, TimeSpan.FromMinutes(1)));

        Assert.Equal(1, clip.Length, 3);
        // The channels alternate, so 2 * i is the first channel at i. For i = Length the remainder
        // leads back to 0, which measures the jump from the end into the beginning.
        int Step(int i) => Math.Abs(samples[2 * (i % samples.Length)] - samples[2 * (i - 1)]);
        var steepest = Enumerable.Range(1, samples.Length - 1).Max(Step);
        Assert.InRange(Step(samples.Length), 0, steepest);
        // Silence has no steps and would pass the line above; a click elsewhere would hide a bad
        // join.
        Assert.InRange(steepest, 50, 8000);
    }

    [Fact]
    public void Long_music_is_unpacked_while_it_plays()
    {
        var samples = Pack(tempo: 20).Open();
        samples.Prepare(position: 0);
        Assert.True(SpinWait.SpinUntil(() => samples.Ready > 4 * ClipFormat.Rate, TimeSpan.FromMinutes(1)));
        // At 3 seconds a beat the bar lasts 12, so with 4 ready no more than 6 may be.
        Assert.InRange(samples.Ready, 0, samples.Length / 2);
        for (var position = 0; position < samples.Length; position += ClipFormat.Rate / 10)
        {
            Assert.True(SpinWait.SpinUntil(() =>
            {
                samples.Prepare(position);
                return samples.Ready > position;
            }, TimeSpan.FromMinutes(1)));
        }
    }

    /// <summary>A bar of music; at a tempo of 240 it lasts a second.</summary>
    AudioClip Pack(int tempo)
    {
        File.WriteAllText(Path.Combine(folder, "instruments.txt"), "instrument haze reeds  rise .1  fall .4");
        File.WriteAllText(Path.Combine(folder, "Haze.txt"), $"tempo {tempo}  loop yes\npart lead haze\nchords | 1 |\nlead | a - c - |");
        return new("Haze", new SoundPacker(folder, new Cache(Path.Combine(folder, "cache")), new FaultList()).Pack().Single().Read());
    }
}
