using System.Collections;
using System.Reflection;
using System.Runtime.Serialization;
using System.Text;

namespace Quorvel.Core.Json;

/// <summary>Reads the list of flat records that <see cref="TableWriter"/> or the platform's own formatter has written.</summary>
/// <remarks>
/// Only the record class is ever created, whatever the file names.
/// Each start reads all tables, and a reader for any graph of objects would take several times as long.
/// </remarks>
sealed class TableReader(Stream stream, Type recordClass) : IDisposable
{
    /// <param name="Field">Null when the record class has no such field: the value is read and dropped.</param>
    readonly record struct Member(Type Type, FieldInfo? Field);

    readonly BinaryReader reader = new(stream, Encoding.UTF8, leaveOpen: true);
    readonly Dictionary<int, string> texts = [];
    Member[] members = [];

    /// <returns>False if null was written in place of a list.</returns>
    public bool ReadInto(IList rows)
    {
        Expect(TableRecord.Header);
        reader.ReadBytes(4 * sizeof(int));
        var root = ReadRecord();
        if (root == TableRecord.Null)
        {
            Expect(TableRecord.End);
            return false;
        }
        Expect(TableRecord.SystemClassWithMembersAndTypes, root);
        ReadList();

        // The rows follow in the order of their places, each once, however often it is listed.
        var read = new Dictionary<int, object>();
        foreach (var id in ReadPlaces())
        {
            if (!read.TryGetValue(id, out var row))
                read.Add(id, row = ReadRow(id));
            rows.Add(row);
        }
        Expect(TableRecord.End);
        return true;
    }

    public void Dispose() => reader.Dispose();

    void ReadList()
    {
        reader.ReadInt32();
        var name = reader.ReadString();
        if (!name.StartsWith($"System.Collections.Generic.List`1[[{recordClass.FullName},"))
            throw new InvalidCastException($"The table file holds {name}, not a list of {recordClass}");

        var members = ReadNames();
        if (members is not ["_items", "_size", "_version"])
            throw new SerializationException($"The list of the table file has the members {string.Join(", ", members)}");
        // Their kinds, the array's class and library, and two kinds of numbers.
        reader.ReadBytes(members.Length);
        reader.ReadString();
        reader.ReadBytes(sizeof(int) + 2);

        // Where the array is, the number of rows, and that of changes.
        Expect(TableRecord.Reference);
        reader.ReadBytes(3 * sizeof(int));
    }

    /// <summary>
    /// The ids of the rows. The array is as long as the list's capacity, and nulls lie behind the last row;
    /// one between them is no row either.
    /// </summary>
    List<int> ReadPlaces()
    {
        Expect(TableRecord.Array);
        // Its id, its shape and the number of its dimensions.
        reader.ReadBytes(sizeof(int) + 1 + sizeof(int));
        var length = reader.ReadInt32();
        reader.ReadByte();
        reader.ReadString();
        reader.ReadInt32();

        var ids = new List<int>();
        for (var nulls = 0; ids.Count + nulls < length;)
        {
            switch (ReadRecord())
            {
                case TableRecord.Reference:
                    ids.Add(reader.ReadInt32());
                    break;
                case TableRecord.Null:
                    nulls++;
                    break;
                case TableRecord.FewNulls:
                    nulls += reader.ReadByte();
                    break;
                case TableRecord.Nulls:
                    nulls += reader.ReadInt32();
                    break;
                case var other:
                    throw new SerializationException($"The rows of the table file are {other}");
            }
        }
        return ids;
    }

    object ReadRow(int id)
    {
        var record = ReadRecord();
        if (reader.ReadInt32() != id)
            throw new SerializationException("The rows of the table file aren't in order");
        // The first row describes the class; all others name that row.
        if (record == TableRecord.ClassWithMembersAndTypes)
            ReadMembers();
        else if (record == TableRecord.ClassWithId && members.Length > 0)
            reader.ReadInt32();
        else
            throw new SerializationException($"A row of the table file is {record}");

        var row = Activator.CreateInstance(recordClass)!;
        foreach (var member in members)
        {
            // A text that is null stays as empty as the class has made it.
            if (ReadValue(member.Type) is { } value)
                member.Field?.SetValue(row, value);
        }
        return row;
    }

    void ReadMembers()
    {
        var name = reader.ReadString();
        if (name != recordClass.FullName)
            throw new InvalidCastException($"A row of the table file is {name}, not {recordClass}");
        var names = ReadNames();
        var kinds = new byte[names.Length];
        reader.ReadExactly(kinds);
        members = new Member[names.Length];
        for (var index = 0; index < members.Length; index++)
            members[index] = MemberOf(names[index], TypeOf((MemberKind)kinds[index]));
        reader.ReadInt32();
    }

    Member MemberOf(string name, Type? type)
    {
        var field = recordClass.GetField(name);
        return type != null && (field == null || field.FieldType == type)
            ? new(type, field)
            : throw new InvalidCastException(
                $"{recordClass}.{name} is {field?.FieldType}, but the table file holds {type?.ToString() ?? "something else"}");
    }

    Type? TypeOf(MemberKind kind) => kind switch
    {
        MemberKind.String => typeof(string),
        MemberKind.Primitive => (PrimitiveKind)reader.ReadByte() switch
        {
            PrimitiveKind.Int32 => typeof(int),
            PrimitiveKind.Int64 => typeof(long),
            PrimitiveKind.Boolean => typeof(bool),
            _ => null,
        },
        _ => null,
    };

    object? ReadValue(Type type) =>
        type == typeof(int) ? reader.ReadInt32()
        : type == typeof(long) ? reader.ReadInt64()
        : type == typeof(bool) ? reader.ReadBoolean()
        : ReadText();

    /// <summary>A text stands where it comes first; later ones refer to it.</summary>
    string? ReadText()
    {
        switch (ReadRecord())
        {
            case TableRecord.ObjectString:
                return texts[reader.ReadInt32()] = reader.ReadString();
            case TableRecord.Reference when texts.TryGetValue(reader.ReadInt32(), out var text):
                return text;
            case TableRecord.Null:
                return null;
            case var other:
                throw new SerializationException($"A text of the table file is {other}");
        }
    }

    string[] ReadNames()
    {
        var names = new List<string>();
        for (var count = reader.ReadInt32(); names.Count < count;)
            names.Add(reader.ReadString());
        return [.. names];
    }

    /// <summary>The kind of the next record. Libraries are passed over: a class is known by its name.</summary>
    TableRecord ReadRecord()
    {
        TableRecord record;
        while ((record = (TableRecord)reader.ReadByte()) == TableRecord.Library)
        {
            reader.ReadInt32();
            reader.ReadString();
        }
        return record;
    }

    void Expect(TableRecord expected) => Expect(expected, ReadRecord());

    static void Expect(TableRecord expected, TableRecord record)
    {
        if (record != expected)
            throw new SerializationException($"The table file holds {record} in place of {expected}");
    }
}
