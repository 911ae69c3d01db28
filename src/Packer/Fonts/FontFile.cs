using System.Buffers.Binary;
using SkiaSharp;

namespace Packer;

/// <summary>Writes one face of an installed font as a file of its own, with the letters that a Chinese game needs.</summary>
public static class FontFile
{
    const uint OutlineTable = 0x43464620;

    /// <summary>
    /// "cmap", "head", "hhea", "hmtx", "maxp", "name", "OS/2", "post", and the outlines of either kind:
    /// all that drawing letters takes.
    /// </summary>
    static readonly HashSet<uint> needed =
    [
        0x636d6170, 0x68656164, 0x68686561, 0x686d7478, 0x6d617870, 0x6e616d65, 0x4f532f32, 0x706f7374,
        OutlineTable, 0x676c7966, 0x6c6f6361,
    ];

    /// <summary>Latin, Greek and Cyrillic, signs and shapes, kana and bopomofo, all Han characters, wide forms.</summary>
    /// <remarks>People in Hong Kong type rare ones every day: 㗎 𨋢 𡃁.</remarks>
    public static readonly (int First, int Last)[] Characters =
        [(0x20, 0x52f), (0x2000, 0x2bff), (0x2e80, 0x9fff), (0xf900, 0xfaff), (0xfe10, 0xffef), (0x20000, 0x323af)];

    public static byte[] Write(SKTypeface face)
    {
        using var font = new SKFont(face);
        var letters = Characters.SelectMany(range => Enumerable.Range(range.First, range.Last - range.First + 1))
            .Select(character => (int)font.GetGlyph(character)).ToHashSet();
        var tables = face.GetTableTags().Where(needed.Contains).Order()
            .Select(tag => (Tag: tag, Content: face.GetTableData(tag))).ToArray();

        using var file = new MemoryStream();
        Write(file, Array.Exists(tables, table => table.Tag == OutlineTable) ? 0x4f54544fu : 0x00010000u);
        Write(file, (ushort)tables.Length);
        // Three numbers for a search that nobody does any more.
        file.Write(new byte[6]);

        var offset = 12 + 16 * tables.Length;
        foreach (ref var table in tables.AsSpan())
        {
            if (table.Tag == OutlineTable)
                table.Content = Outlines.Keep(table.Content, letters);
            Write(file, table.Tag);
            Write(file, 0u);
            Write(file, (uint)offset);
            Write(file, (uint)table.Content.Length);
            offset += Aligned(table.Content.Length);
        }

        foreach (var (_, content) in tables)
        {
            file.Write(content);
            file.Write(new byte[Aligned(content.Length) - content.Length]);
        }
        return file.ToArray();
    }

    static int Aligned(int length) => (length + 3) & ~3;

    static void Write(Stream file, uint value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        file.Write(bytes);
    }

    static void Write(Stream file, ushort value)
    {
        Span<byte> bytes = stackalloc byte[2];
        BinaryPrimitives.WriteUInt16BigEndian(bytes, value);
        file.Write(bytes);
    }
}
