using Concentus;
using Concentus.Enums;

namespace Packer.Sounds;

/// <summary>Writes a finished sound as the game reads it: music and calls as Opus, effects plain, so that they answer at once.</summary>
static class SoundWriter
{
    const int BitsPerSecond = 112_000;
    const int Settling = Track.Rate / 10; // what a loop's encoder hears of the end before it begins

    static SoundWriter() => OpusCodecFactory.AttemptToUseNativeLibrary = false; // the same bytes on every machine

    public static byte[] Write(Track track, bool compressed, float gain)
    {
        var samples = Round(track);
        return compressed ? WriteOpus(track, samples, gain) : ClipFormat.Write(new(IsOpus: false, track.Length, 0, gain), samples);
    }

    static byte[] WriteOpus(Track track, short[] samples, float gain)
    {
        var encoder = OpusCodecFactory.CreateEncoder(Track.Rate, ClipFormat.Channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = BitsPerSecond;
        var before = track.Loops ? Settling : 0;
        var skip = before + encoder.Lookahead;
        var packets = new byte[(skip + track.Length + ClipFormat.PacketSamples - 1) / ClipFormat.PacketSamples][];
        var input = new short[ClipFormat.PacketSamples * ClipFormat.Channels];
        var output = new byte[1500];
        for (var packet = 0; packet < packets.Length; packet++)
        {
            for (var i = 0; i < input.Length; i++)
                input[i] = At(samples, packet * input.Length + i - before * ClipFormat.Channels, track.Loops);
            packets[packet] = output[..encoder.Encode(input, ClipFormat.PacketSamples, output, output.Length)];
        }
        return ClipFormat.Write(new(IsOpus: true, track.Length, skip, gain), packets);
    }

    static short At(short[] samples, int i, bool loops)
    {
        if (loops)
            return samples[(i + samples.Length) % samples.Length];
        return i < samples.Length ? samples[i] : (short)0;
    }

    /// <summary>A little noise below the last bit lets quiet tails fade instead of crumbling.</summary>
    static short[] Round(Track track)
    {
        var dice = new Dice("dither");
        var samples = new short[track.Length * ClipFormat.Channels];
        for (var i = 0; i < track.Length; i++)
        {
            samples[2 * i] = Round(track.Left[i], dice);
            samples[2 * i + 1] = Round(track.Right[i], dice);
        }
        return samples;
    }

    static short Round(float value, Dice dice) =>
        value == 0 ? (short)0 : (short)Math.Clamp(Math.Round(value * 32767 + dice.Roll() - dice.Roll()), short.MinValue, short.MaxValue);
}
