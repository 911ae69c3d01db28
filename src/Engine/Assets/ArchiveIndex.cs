/*
 * Turns a list of entries into the head of an archive and back. Write yields header and index in
 * one array. A reader goes in two steps, since the index's size stands in the header: ReadLength
 * checks the mark and gives the length, then Read takes that many bytes and checks their sum.
 * Checksum also serves for the assets' own bytes.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>The beginning of an archive: a mark, the length and checksum of the index, and the index; then follow the assets.</summary>
public static class ArchiveIndex
{
    /// <summary>
    /// Eight bytes of mark, the length at 8, the checksum at 12.
    /// </summary>
    public const int HeaderLength = 16;

    static ReadOnlySpan<byte> Mark => "GINKGO\r\n"u8;

    public static byte[] Write(IReadOnlyCollection<ArchiveEntry> entries)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        // Holds the header's place until the index behind it is complete and can be measured and
        // summed.
        writer.Write(new byte[HeaderLength]);
        writer.Write(entries.Count);
        foreach (var entry in entries)
        {
            writer.Write((byte)entry.Kind);
            writer.Write(entry.Path);
            writer.Write(entry.HasShortName);
            writer.Write(entry.Offset);
            writer.Write(entry.Length);
            writer.Write(entry.Size);
            writer.Write(entry.Checksum);
        }
        var bytes = stream.ToArray();
        Mark.CopyTo(bytes);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(8), bytes.Length - HeaderLength);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(12), Checksum(bytes.AsSpan(HeaderLength)));
        return bytes;
    }

    /// <summary>Reads the length of the index that follows this header.</summary>
    public static int ReadLength(ReadOnlySpan<byte> header, long archiveLength)
    {
        if (!header.StartsWith(Mark))
            throw new InvalidDataException("it is no archive");
        var length = BinaryPrimitives.ReadInt32LittleEndian(header[8..]);
        // The header isn't covered by the checksum, so the length is tested before anybody
        // allocates by it: an archive of 100 bytes allows 84 at most.
        return length >= 0 && length <= archiveLength - HeaderLength ? length : throw new InvalidDataException("its index is cut short");
    }

    public static ArchiveEntry[] Read(ReadOnlySpan<byte> header, byte[] index)
    {
        if (Checksum(index) != BinaryPrimitives.ReadUInt32LittleEndian(header[12..]))
            throw new InvalidDataException("its index is damaged");
        using var reader = new BinaryReader(new MemoryStream(index));
        var entries = new ArchiveEntry[reader.ReadInt32()];
        for (var i = 0; i < entries.Length; i++)
        {
            // Arguments are evaluated from left to right, so their order must remain that of the
            // writes in Write.
            entries[i] = new((AssetKind)reader.ReadByte(), reader.ReadString(), reader.ReadBoolean(),
                reader.ReadInt64(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32());
        }
        return entries;
    }

    /// <param name="before">The sum of what comes before these bytes, if its length can be divided by eight.</param>
    public static uint Checksum(ReadOnlySpan<byte> bytes, uint before = 0)
    {
        // Undoes the inversion at the end of the previous call, so a sum can go on part by part;
        // no bytes at all give back the sum before.
        var sum = ~before;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return ~sum;
    }
}
