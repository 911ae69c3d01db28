using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Concentus;

namespace Ginkgo;

/// <summary>What is heard of a clip. Packed music is unpacked by a worker, much faster than anybody plays it.</summary>
sealed class ClipSamples
{
    readonly short[] interleaved;
    volatile int ready;

    static ClipSamples() => OpusCodecFactory.AttemptToUseNativeLibrary = false; // whatever the system has, all hear the same

    public ClipSamples(string name, ClipHead head, byte[] bytes)
    {
        Length = head.Length;
        interleaved = new short[head.Length * ClipFormat.Channels];
        if (head.IsOpus)
            Task.Run(() => Unpack(name, head, bytes));
        else
            Copy(bytes.AsSpan(ClipFormat.HeadLength));
    }

    /// <summary>In samples for each side.</summary>
    public int Length { get; }

    /// <summary>How many of them can be read by now.</summary>
    public int Ready => ready;

    public short this[int index] => interleaved[index];

    void Copy(ReadOnlySpan<byte> content)
    {
        var target = MemoryMarshal.AsBytes(interleaved.AsSpan());
        content[..Math.Min(content.Length, target.Length)].CopyTo(target);
        ready = Length;
    }

    void Unpack(string name, ClipHead head, byte[] bytes)
    {
        try
        {
            var decoder = OpusCodecFactory.CreateDecoder(ClipFormat.Rate, ClipFormat.Channels);
            var packet = new short[ClipFormat.PacketSamples * ClipFormat.Channels];
            var end = -head.Skip;
            for (var at = ClipFormat.HeadLength; end < Length;)
            {
                var length = BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(at));
                decoder.Decode(bytes.AsSpan(at + 2, length), packet, ClipFormat.PacketSamples);
                at += 2 + length;
                var from = Math.Max(0, -end);
                var until = Math.Min(Length - end, ClipFormat.PacketSamples);
                if (from < until)
                    packet.AsSpan((from * ClipFormat.Channels)..(until * ClipFormat.Channels))
                        .CopyTo(interleaved.AsSpan((end + from) * ClipFormat.Channels));
                end += until;
                ready = Math.Max(0, end);
            }
        }
        catch (Exception damage) when (damage is OpusException or ArgumentException)
        {
            Log.Error($"sound \"{name}\" is damaged: {damage.Message}");
            ready = Length;
        }
    }
}
