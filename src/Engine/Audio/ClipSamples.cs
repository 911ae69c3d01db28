using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Concentus;

namespace Ginkgo;

/// <summary>What is heard of a clip. Packed music is unpacked by workers, a few seconds ahead of whoever plays it.</summary>
sealed class ClipSamples
{
    const int Ahead = 5 * ClipFormat.Rate;

    readonly string name;
    readonly ClipHead head;
    readonly byte[] bytes;
    readonly short[] interleaved;
    readonly IOpusDecoder? decoder;
    readonly short[] packet = new short[ClipFormat.PacketSamples * ClipFormat.Channels];

    /// <summary>Where the next packet lies, and where its samples belong.</summary>
    int next = ClipFormat.HeadLength, end;

    bool isUnpacking;
    volatile int ready;

    static ClipSamples() => OpusCodecFactory.AttemptToUseNativeLibrary = false; // whatever the system has, all hear the same

    public ClipSamples(string name, ClipHead head, byte[] bytes)
    {
        this.name = name;
        this.head = head;
        this.bytes = bytes;
        interleaved = new short[head.Length * ClipFormat.Channels];
        if (head.IsOpus)
        {
            decoder = OpusCodecFactory.CreateDecoder(ClipFormat.Rate, ClipFormat.Channels);
            end = -head.Skip;
        }
        else
        {
            Copy(bytes.AsSpan(ClipFormat.HeadLength));
        }
    }

    /// <summary>In samples for each side.</summary>
    public int Length => head.Length;

    /// <summary>How many samples can be read by now.</summary>
    public int Ready => ready;

    public short this[int index] => interleaved[index];

    /// <summary>Lets a worker unpack more if the ready samples will soon have been played. The sound thread asks for each block.</summary>
    public void Prepare(int position)
    {
        if (ready < Math.Min(Length, position + Ahead / 2) && !Interlocked.Exchange(ref isUnpacking, true))
            Task.Run(() => Unpack(until: Math.Min(Length, position + Ahead)));
    }

    void Copy(ReadOnlySpan<byte> content)
    {
        var target = MemoryMarshal.AsBytes(interleaved.AsSpan());
        content[..Math.Min(content.Length, target.Length)].CopyTo(target);
        ready = Length;
    }

    void Unpack(int until)
    {
        try
        {
            while (end < until)
                UnpackPacket();
        }
        catch (Exception damage) when (damage is OpusException or ArgumentException)
        {
            Log.Error($"sound \"{name}\" is damaged: {damage.Message}");
            ready = Length;
        }
        Volatile.Write(ref isUnpacking, false);
    }

    void UnpackPacket()
    {
        var length = BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(next));
        decoder!.Decode(bytes.AsSpan(next + 2, length), packet, ClipFormat.PacketSamples);
        next += 2 + length;
        var from = Math.Max(0, -end);
        var until = Math.Min(Length - end, ClipFormat.PacketSamples);
        if (from < until)
        {
            var part = packet.AsSpan((from * ClipFormat.Channels)..(until * ClipFormat.Channels));
            part.CopyTo(interleaved.AsSpan((end + from) * ClipFormat.Channels));
        }
        end += until;
        ready = Math.Max(0, end);
    }
}
