using System.Buffers.Binary;
using System.Text;

namespace Quorvel.Core.Serialization;

/// <summary>Writes tables from front to back: each, then all that is below it, then the next.</summary>
sealed class TableWriter(int size)
{
    readonly byte[] bytes = new byte[size];
    readonly List<(int Start, int Length)> layouts = [];
    int end = 4;

    public Memory<byte> WriteRoot(ITable root)
    {
        WriteTable(root, 0);
        return bytes.AsMemory(0, end);
    }

    /// <summary>Lists can't hold nothing.</summary>
    public static object Present(object? item) =>
        item ?? throw new InvalidDataException("A list holds a null item, which can't be written.");

    void Write(object value, int slot)
    {
        if (value is string text)
            WriteText(text, slot);
        else if (value is ITable table)
            WriteTable(table, slot);
        else if (value is IUnion union)
            WriteTable(union.Value, slot);
        else
            WriteList((IReadOnlyList<object?>)value, slot);
    }

    void WriteTable(ITable table, int slot)
    {
        var shape = table.Serializer;
        var start = Take(shape.Length, align: 4);
        PutInt(slot, start - slot);
        Span<ushort> layout = stackalloc ushort[2 + shape.Places];
        layout.Clear();
        var (cursor, present) = (start + 4, 0);
        var children = new List<(object Value, int Slot)>();

        foreach (var field in shape.InOrder)
        {
            // Read once: what was read from a file is decoded each time.
            if (field.Get(table) is not { } value)
                continue;
            var index = field.Index + field.Places - 1;
            layout[2 + index] = (ushort)(cursor - start);
            present = Math.Max(present, index + 1);
            if (field.IsFlag)
            {
                bytes[cursor++] = 1;
            }
            else
            {
                children.Add((value, cursor));
                cursor += 4;
            }
        }

        // A union's kind is one byte, so it comes last.
        if (children is [(IUnion union, _)])
        {
            layout[2] = (ushort)(cursor - start);
            bytes[cursor++] = union.Discriminator;
        }

        // Gives back the room that wasn't used.
        end = cursor;
        (layout[0], layout[1]) = ((ushort)(4 + 2 * present), (ushort)(cursor - start));
        PutInt(start, start - Share(layout[..(2 + present)]));
        foreach (var (value, place) in children)
            Write(value, place);
    }

    /// <summary>Tables with the same fields at the same places share one layout, whatever their classes.</summary>
    int Share(ReadOnlySpan<ushort> layout)
    {
        Span<byte> written = stackalloc byte[2 * layout.Length];
        for (var i = 0; i < layout.Length; i++)
            BinaryPrimitives.WriteUInt16LittleEndian(written[(2 * i)..], layout[i]);
        foreach (var (start, length) in layouts)
        {
            if (written.SequenceEqual(bytes.AsSpan(start, length)))
                return start;
        }
        var place = Take(written.Length, align: 2);
        written.CopyTo(bytes.AsSpan(place));
        layouts.Add((place, written.Length));
        return place;
    }

    void WriteList(IReadOnlyList<object?> list, int slot)
    {
        var count = list.Count;
        var start = Take(checked(4 + 4 * count), align: 4);
        PutInt(slot, start - slot);
        PutInt(start, count);
        for (var i = 0; i < count; i++)
            Write(Present(list[i]), start + 4 + 4 * i);
    }

    void WriteText(string text, int slot)
    {
        var start = Take(checked(4 + 3 * (text.Length + 1) + 1), align: 4);
        var length = Encoding.UTF8.GetBytes(text, bytes.AsSpan(start + 4));
        PutInt(slot, start - slot);
        PutInt(start, length);
        end = start + 4 + length + 1;
    }

    int Take(int length, int align)
    {
        var start = (end + align - 1) & -align;
        end = checked(start + length);
        return end < bytes.Length ? start : throw new BufferTooSmallException(bytes.Length);
    }

    void PutInt(int position, int value) => BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(position), value);
}
