/*
 * Shrinks a table of outlines by giving each letter that isn't asked for an outline of one byte.
 * Keep walks from the header over the names to the top record, which tells where the outlines and
 * the list of fonts lie. It writes the outlines anew, then corrects the place of the list of fonts
 * and the private place in each font by one common shift. These numbers are overwritten where they
 * stand, so they must be of the long form; otherwise the private Keep gives null and the public
 * one returns the table it was given.
 */
using System.Buffers;
using System.Buffers.Binary;

namespace Packer;

/// <summary>Empties the letters that nobody needs in a table of outlines ("CFF"): nine tenths of a Chinese font are outlines.</summary>
/// <remarks>
/// Numbers of letters stay as they are. Only what lies behind the outlines moves up, and three kinds of references to it are set anew.
/// A table that is laid out in another way is left whole.
/// </remarks>
sealed class Outlines
{
    const int OutlinesKey = 17;
    const int PrivateKey = 18;
    /// <summary>
    /// A key of two bytes is joined as FindLastNumber joins it: 12 and 36 make 3108.
    /// </summary>
    const int FontsKey = 12 << 8 | 36;
    /// <summary>
    /// As a whole outline this ends the letter before anything is drawn.
    /// </summary>
    const byte EndOfLetter = 14;

    /// <summary>A fraction is written digit by digit, two in a byte; 15 ends it.</summary>
    static readonly SearchValues<byte> fractionEnds = SearchValues.Create(
        [.. Enumerable.Range(0, 256).Where(pair => (pair & 15) == 15 || pair >> 4 == 15).Select(pair => (byte)pair)]);

    readonly byte[] table;

    Outlines(byte[] table) => this.table = table;

    public static byte[] Keep(byte[] table, IReadOnlySet<int> letters) => new Outlines(table).Keep(letters) ?? table;

    byte[]? Keep(IReadOnlySet<int> letters)
    {
        // The third byte is the length of the header, so the names begin right behind it, and the
        // top records right behind the names.
        var names = ReadList(table[2]);
        var top = ReadList(names.End).Items[0];
        if (FindLastNumber(top, OutlinesKey) is not { } outlinesAt || FindLastNumber(top, FontsKey) is not { } fontsAt)
            return null;
        var outlines = ReadList(outlinesAt.Value);
        // The shift holds only for what lies behind the outlines, and a shorter form of number
        // might have no room for the new value.
        if (fontsAt.Value < outlines.End || !fontsAt.IsLong)
            return null;

        var kept = WriteList([.. outlines.Items.Select((item, letter) => letters.Contains(letter) ? table[item] : [EndOfLetter])]);
        // If the outlines filled bytes 500 to 1500 and now take 200, the shift is -800: a list of
        // fonts at 1600 moves to 800.
        var shift = kept.Length - (outlines.End - outlinesAt.Value);
        var changed = (byte[])table.Clone();
        SetNumber(changed, fontsAt.Place, fontsAt.Value + shift);
        // Fonts are read at their old places in the old table. The copy keeps the old layout too,
        // until the pieces are joined at the end.
        foreach (var font in ReadList(fontsAt.Value).Items)
        {
            // Two numbers stand before this key, a size and a place; the last one is the place.
            if (FindLastNumber(font, PrivateKey) is not { IsLong: true } privateAt)
                return null;
            SetNumber(changed, privateAt.Place, privateAt.Value + shift);
        }
        return [.. changed[..outlinesAt.Value], .. kept, .. changed[outlines.End..]];
    }

    (Range[] Items, int End) ReadList(int at)
    {
        var count = BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(at));
        // An empty list is nothing but its count, without a size or offsets.
        if (count == 0)
            return ([], at + 2);
        var size = table[at + 2];
        // Offsets count from 1, so this is the byte before the first item. With at = 100, two
        // items and offsets of one byte, the offsets lie at 103 to 105, start is 105 and the first
        // item begins at 106.
        var start = at + 3 + (count + 1) * size - 1;
        var items = new Range[count];
        for (var i = 0; i < count; i++)
            items[i] = (start + Offset(i))..(start + Offset(i + 1));
        return (items, start + Offset(count));

        int Offset(int index)
        {
            var value = 0;
            foreach (var part in table.AsSpan(at + 3 + index * size, size))
                value = value << 8 | part;
            return value;
        }
    }

    /// <summary>
    /// Offsets take four bytes whatever the old list used. Items of 5 and 1 bytes get the offsets
    /// 1, 6 and 7.
    /// </summary>
    static byte[] WriteList(byte[][] items)
    {
        const int Size = 4;
        var list = new byte[3 + (items.Length + 1) * Size + items.Sum(item => item.Length)];
        BinaryPrimitives.WriteUInt16BigEndian(list, (ushort)items.Length);
        list[2] = Size;
        var offset = 1;
        var start = 3 + (items.Length + 1) * Size - 1;
        // One round more than there are items: the last offset marks the end of the last item.
        for (var i = 0; i <= items.Length; i++)
        {
            BinaryPrimitives.WriteInt32BigEndian(list.AsSpan(3 + i * Size), offset);
            if (i == items.Length)
                break;
            items[i].CopyTo(list, start + offset);
            offset += items[i].Length;
        }
        return list;
    }

    /// <summary>Finds a key among those of a record, and the last number before it.</summary>
    (int Place, int Value, bool IsLong)? FindLastNumber(Range record, int wanted)
    {
        var (start, length) = record.GetOffsetAndLength(table.Length);
        (int Place, int Value, bool IsLong) number = default;
        for (var at = start; at < start + length;)
        {
            int first = table[at];
            if (first <= 21)
            {
                var key = first == 12 ? first << 8 | table[at + 1] : first;
                if (key == wanted)
                    return number;
                at += first == 12 ? 2 : 1;
                continue;
            }

            // The first byte tells the form and length of a number: 139 is 0, 247 with 0 is 108,
            // 251 with 0 is -108. A fraction counts as 0, as just its length is needed to step
            // over it.
            var (value, size) = first switch
            {
                28 => (BinaryPrimitives.ReadInt16BigEndian(table.AsSpan(at + 1)), 3),
                29 => (BinaryPrimitives.ReadInt32BigEndian(table.AsSpan(at + 1)), 5),
                30 => (0, 2 + table.AsSpan(at + 1).IndexOfAny(fractionEnds)),
                <= 246 => (first - 139, 1),
                <= 250 => ((first - 247) * 256 + table[at + 1] + 108, 2),
                _ => (-(first - 251) * 256 - table[at + 1] - 108, 2),
            };
            // A fraction can be five bytes long as well, so the size alone doesn't prove the long
            // form.
            number = (at, value, size == 5 && first == 29);
            at += size;
        }
        return null;
    }

    /// <summary>
    /// The place is that of the leading 29, which stays; the four bytes behind it are replaced.
    /// </summary>
    static void SetNumber(byte[] table, int place, int value) => BinaryPrimitives.WriteInt32BigEndian(table.AsSpan(place + 1), value);
}
