using System.Collections;
using System.Reflection;
using System.Text;

namespace Quorvel.Core.Json;

/// <summary>Writes a list of flat records as the binary object graph that <see cref="TableReader"/> reads.</summary>
sealed class TableWriter(Stream stream, Type recordClass) : IDisposable
{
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
        Write(TableRecord.End);
    }

    public void Dispose() => writer.Dispose();

    void WriteHeader()
    {
        Write(TableRecord.Header);
        writer.Write(ListId);
        writer.Write(-1);
        writer.Write(1);
        writer.Write(0);
        Write(TableRecord.Library);
        writer.Write(LibraryId);
        writer.Write(library);
    }

    void WriteList(int count)
    {
        Write(TableRecord.SystemClassWithMembersAndTypes);
        writer.Write(ListId);
        writer.Write($"System.Collections.Generic.List`1[[{recordClass.FullName}, {library}]]");
        writer.Write(3);
        writer.Write("_items");
        writer.Write("_size");
        writer.Write("_version");
        writer.Write((byte)MemberKind.Class);
        writer.Write((byte)MemberKind.Primitive);
        writer.Write((byte)MemberKind.Primitive);
        writer.Write($"{recordClass.FullName}[]");
        writer.Write(LibraryId);
        writer.Write((byte)PrimitiveKind.Int32);
        writer.Write((byte)PrimitiveKind.Int32);

        WriteReference(ArrayId);
        writer.Write(count);
        writer.Write(0);
    }

    void WriteArray(int count)
    {
        Write(TableRecord.Array);
        writer.Write(ArrayId);
        writer.Write((byte)0);
        writer.Write(1);
        writer.Write(count);
        writer.Write((byte)MemberKind.Class);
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
            Write(TableRecord.ClassWithId);
            writer.Write(id);
            writer.Write(FirstRowId);
        }
        foreach (var field in fields)
            WriteValue(field.GetValue(row));
    }

    void WriteClass(int id)
    {
        Write(TableRecord.ClassWithMembersAndTypes);
        writer.Write(id);
        writer.Write(recordClass.FullName!);
        writer.Write(fields.Length);
        foreach (var field in fields)
            writer.Write(field.Name);
        foreach (var field in fields)
            writer.Write((byte)(field.FieldType == typeof(string) ? MemberKind.String : MemberKind.Primitive));
        foreach (var field in fields.Where(field => field.FieldType != typeof(string)))
            writer.Write((byte)PrimitiveOf(field));
        writer.Write(LibraryId);
    }

    PrimitiveKind PrimitiveOf(FieldInfo field) => field switch
    {
        { IsPublic: true } when field.FieldType == typeof(int) => PrimitiveKind.Int32,
        { IsPublic: true } when field.FieldType == typeof(long) => PrimitiveKind.Int64,
        { IsPublic: true } when field.FieldType == typeof(bool) => PrimitiveKind.Boolean,
        _ => throw new NotSupportedException(
            $"{recordClass}.{field.Name}: table files hold public fields of int, long, bool and string only"),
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
                Write(TableRecord.ObjectString);
                writer.Write(lastId);
                writer.Write(text);
                break;
            default:
                Write(TableRecord.Null);
                break;
        }
    }

    void WriteReference(int id)
    {
        Write(TableRecord.Reference);
        writer.Write(id);
    }

    void Write(TableRecord record) => writer.Write((byte)record);
}
