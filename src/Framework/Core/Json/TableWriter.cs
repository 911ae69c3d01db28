using System.Collections;
using System.Reflection;
using System.Text;

namespace Quorvel.Core.Json;

/// <summary>Writes a list of flat records as the binary object graph that <see cref="TableReader"/> reads.</summary>
sealed class TableWriter(Stream stream, Type recordClass) : IDisposable
{
    enum Record : byte
    {
        Header = 0,
        ClassWithId = 1,
        SystemClassWithMembersAndTypes = 4,
        ClassWithMembersAndTypes = 5,
        ObjectString = 6,
        Array = 7,
        Reference = 9,
        Null = 10,
        End = 11,
        Library = 12,
    }

    enum Kind : byte
    {
        Primitive = 0,
        String = 1,
        Class = 4,
    }

    enum Primitive : byte
    {
        Boolean = 1,
        Int32 = 8,
        Int64 = 9,
    }

    const int ListId = 1, LibraryId = 2, ArrayId = 3, FirstRowId = 4;

    readonly BinaryWriter writer = new(stream, Encoding.UTF8, leaveOpen: true);
    readonly FieldInfo[] fields = [.. recordClass.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)];
    readonly string library = recordClass.Assembly.GetName().Name!;
    readonly Dictionary<string, int> stringIds = [];
    int lastId;

    public void Write(IList rows)
    {
        lastId = FirstRowId + rows.Count - 1;
        WriteHeader();
        WriteList(rows.Count);
        WriteArray(rows.Count);
        for (var index = 0; index < rows.Count; index++)
            WriteRow(rows[index]!, FirstRowId + index);
        Write(Record.End);
    }

    public void Dispose() => writer.Dispose();

    void WriteHeader()
    {
        Write(Record.Header);
        writer.Write(ListId);
        writer.Write(-1);
        writer.Write(1);
        writer.Write(0);
        Write(Record.Library);
        writer.Write(LibraryId);
        writer.Write(library);
    }

    void WriteList(int count)
    {
        Write(Record.SystemClassWithMembersAndTypes);
        writer.Write(ListId);
        writer.Write($"System.Collections.Generic.List`1[[{recordClass.FullName}, {library}]]");
        writer.Write(3);
        writer.Write("_items");
        writer.Write("_size");
        writer.Write("_version");
        writer.Write((byte)Kind.Class);
        writer.Write((byte)Kind.Primitive);
        writer.Write((byte)Kind.Primitive);
        writer.Write($"{recordClass.FullName}[]");
        writer.Write(LibraryId);
        writer.Write((byte)Primitive.Int32);
        writer.Write((byte)Primitive.Int32);

        WriteReference(ArrayId);
        writer.Write(count);
        writer.Write(0);
    }

    void WriteArray(int count)
    {
        Write(Record.Array);
        writer.Write(ArrayId);
        writer.Write((byte)0);
        writer.Write(1);
        writer.Write(count);
        writer.Write((byte)Kind.Class);
        writer.Write(recordClass.FullName!);
        writer.Write(LibraryId);
        for (var index = 0; index < count; index++)
            WriteReference(FirstRowId + index);
    }

    void WriteRow(object row, int id)
    {
        if (id == FirstRowId)
        {
            WriteClass(id);
        }
        else
        {
            Write(Record.ClassWithId);
            writer.Write(id);
            writer.Write(FirstRowId);
        }
        foreach (var field in fields)
            WriteValue(field.GetValue(row));
    }

    void WriteClass(int id)
    {
        Write(Record.ClassWithMembersAndTypes);
        writer.Write(id);
        writer.Write(recordClass.FullName!);
        writer.Write(fields.Length);
        foreach (var field in fields)
            writer.Write(field.Name);
        foreach (var field in fields)
            writer.Write((byte)(field.FieldType == typeof(string) ? Kind.String : Kind.Primitive));
        foreach (var field in fields.Where(field => field.FieldType != typeof(string)))
            writer.Write((byte)PrimitiveOf(field));
        writer.Write(LibraryId);
    }

    Primitive PrimitiveOf(FieldInfo field) => field switch
    {
        { IsPublic: true } when field.FieldType == typeof(int) => Primitive.Int32,
        { IsPublic: true } when field.FieldType == typeof(long) => Primitive.Int64,
        { IsPublic: true } when field.FieldType == typeof(bool) => Primitive.Boolean,
        _ => throw new NotSupportedException($"{recordClass}.{field.Name}: table files hold public fields of int, long, bool and string only"),
    };

    void WriteValue(object? value)
    {
        switch (value)
        {
            case int number:
                writer.Write(number);
                break;
            case long number:
                writer.Write(number);
                break;
            case bool flag:
                writer.Write(flag);
                break;
            case string text when stringIds.TryGetValue(text, out var id):
                WriteReference(id);
                break;
            case string text:
                stringIds[text] = ++lastId;
                Write(Record.ObjectString);
                writer.Write(lastId);
                writer.Write(text);
                break;
            default:
                Write(Record.Null);
                break;
        }
    }

    void WriteReference(int id)
    {
        Write(Record.Reference);
        writer.Write(id);
    }

    void Write(Record record) => writer.Write((byte)record);
}
