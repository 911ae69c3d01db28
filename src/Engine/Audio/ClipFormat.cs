/*
 * Puts a head before the samples of a sound, which are either plain or in packets, and reads that
 * head back. ClipSamples reads what follows it.
 */
using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>The bytes of a sound in an archive: a <see cref="ClipHead"/>, then samples in 48 kHz stereo.</summary>
public static class ClipFormat
{
    /// <summary>
    /// A packet holds 960 samples for each side, which is 20 milliseconds.
    /// </summary>
    public const int Rate = 48000, Channels = 2, PacketSamples = Rate / 50;

    /// <summary>
    /// One byte for the flag and four for each of the three numbers.
    /// </summary>
    internal const int HeadLength = 13;

    public static byte[] Write(ClipHead head, ReadOnlySpan<short> interleaved) => Write(head, MemoryMarshal.AsBytes(interleaved));

    /// <summary>
    /// Each length takes two bytes, the low one first: 300 becomes 44, 1.
    /// </summary>
    public static byte[] Write(ClipHead head, IEnumerable<byte[]> packets) =>
        Write(head, packets.SelectMany(packet => (byte[])[(byte)packet.Length, (byte)(packet.Length >> 8), .. packet]).ToArray());

    internal static ClipHead ReadHead(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        return new(reader.ReadBoolean(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadSingle());
    }

    static byte[] Write(ClipHead head, ReadOnlySpan<byte> content)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(head.IsOpus);
        writer.Write(head.Length);
        writer.Write(head.Skip);
        writer.Write(head.Gain);
        writer.Write(content);
        return stream.ToArray();
    }
}
