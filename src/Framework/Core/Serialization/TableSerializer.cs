namespace Quorvel.Core.Serialization;

/// <summary>What is known of a class of tables: its fields, and the room that follows from them.</summary>
public abstract class TableSerializer
{
    /// <summary>For the place of the root and for aligning it.</summary>
    const int RootOverhead = 11;

    protected TableSerializer(Field[] fields)
    {
        var numbered = new List<Field>();
        foreach (var field in fields)
        {
            numbered.Add(field with { Index = Places });
            Places += field.Places;
        }
        Fields = [.. numbered];
        InOrder = [.. numbered.OrderBy(field => field.IsFlag).ThenByDescending(field => field.Index)];
        // Four bytes may need three more to be aligned; a union's kind is one byte beside its four.
        Length = 4 + fields.Sum(field => (field.IsFlag ? 1 : 7) + field.Places - 1);
    }

    /// <summary>How many numbers its fields take.</summary>
    public int Places { get; }

    /// <summary>The bytes that a table takes at most, without what its fields lead to.</summary>
    public int Length { get; }

    /// <summary>The fields as they lie in a file.</summary>
    public IReadOnlyList<Field> InOrder { get; }

    IReadOnlyList<Field> Fields { get; }

    /// <summary>What the table takes at most with all that is below it.</summary>
    public int GetMaxSize(ITable table)
    {
        var size = Length + 8 + 2 * Places;
        foreach (var field in Fields.Where(field => !field.IsFlag))
        {
            if (field.Get(table) is { } value)
                size = checked(size + Bound(value));
        }
        return size;
    }

    /// <summary>Writes a whole file with this table as its root.</summary>
    public Memory<byte> Write(ITable root)
    {
        var size = checked(GetMaxSize(root) + RootOverhead);
        try
        {
            return new TableWriter(size).WriteRoot(root);
        }
        catch (BufferTooSmallException)
        {
            // The bound leaves out where a list says that its items lie. Empty texts have no room to spare for that.
            return new TableWriter(checked(size * 2)).WriteRoot(root);
        }
    }

    static int Bound(object value) => value switch
    {
        string text => checked(3 * (text.Length + 1) + 8),
        ITable table => table.Serializer.GetMaxSize(table),
        IUnion union => union.Value.Serializer.GetMaxSize(union.Value),
        _ => Bound((IReadOnlyList<object?>)value),
    };

    static int Bound(IReadOnlyList<object?> list)
    {
        var size = 14;
        for (var i = 0; i < list.Count; i++)
            size = checked(size + Bound(TableWriter.Present(list[i])));
        return size;
    }
}
