/*
 * Checks that sounds added to one object play in turn and that a stop also drops those still
 * waiting. The clips are silent, a second long, and read from an archive written for the test.
 */
using Game.Globle;
using Ginkgo;
using Packer;

namespace Battle.Tests;

public class QueueSoundSourceTests : BattleTest
{
    [Fact]
    public void Sounds_of_one_object_wait_for_each_other()
    {
        var file = Path.GetTempFileName();
        ArchiveWriter.Write(file, [Clip("One"), Clip("Two")], _ => false);
        ArchiveTable.Open(file);
        var seat = new SceneObject("Player/0");
        // A stop before any sound must do no harm to what is added next.
        QueueSoundSource.StopSound(seat);
        QueueSoundSource.AddSound("One", seat);
        QueueSoundSource.AddSound("Two", seat);
        var source = seat.GetComponent<AudioSource>()!;

        Step(.1f);
        Assert.Equal("One", source.Clip?.Name);
        // About .9 seconds in, the first clip is not over; the next step passes its end.
        Step(.8f);
        Assert.Equal("One", source.Clip?.Name);
        Step(.4f);
        Assert.Equal("Two", source.Clip?.Name);

        QueueSoundSource.AddSound("One", seat);
        QueueSoundSource.StopSound(seat);
        Step(2);
        // The waiting sound never began, so the clip is still the second one, now stopped.
        Assert.Equal(("Two", false), (source.Clip?.Name, source.IsPlaying));
    }

    /// <summary>A second of silence.</summary>
    static PackedAsset Clip(string name)
    {
        // A new array holds zeros, which is silence; two samples for each count of the rate make
        // one second.
        var bytes = ClipFormat.Write(new(IsOpus: false, ClipFormat.Rate, 0, 1), new short[ClipFormat.Rate * 2]);
        return new(AssetKind.Sound, name, bytes, bytes.Length);
    }
}
