using System.Collections;
using System.Formats.Nrbf;
using System.Reflection;

namespace Quorvel.Core.Json;

/// <summary>Fills a list of flat records from a table file. Only the record class is ever created, whatever the file names.</summary>
sealed class TableReader(Type recordClass)
{
    readonly FieldInfo[] fields = recordClass.GetFields(BindingFlags.Instance | BindingFlags.Public);

    public void Read(Stream stream, IList rows)
    {
        var root = NrbfDecoder.Decode(stream, leaveOpen: true);
        if (root is not ClassRecord list || !root.TypeNameMatches(rows.GetType()))
            throw new InvalidCastException($"The table file holds {root.TypeName.FullName}, not a list of {recordClass}");

        // The array is as long as the list's capacity; what lies beyond the count is no row.
        var items = ((SZArrayRecord<SerializationRecord>)list.GetArrayRecord("_items")!).GetArray();
        foreach (var item in items.AsSpan(0, list.GetInt32("_size")))
            rows.Add(ReadRow(item));
    }

    object ReadRow(SerializationRecord? item)
    {
        if (item is not ClassRecord record || !record.TypeNameMatches(recordClass))
            throw new InvalidCastException($"A row of the table file is {item?.TypeName.FullName ?? "null"}, not {recordClass}");
        var row = Activator.CreateInstance(recordClass)!;
        foreach (var field in fields)
        {
            if (record.HasMember(field.Name))
                field.SetValue(row, ValueOf(record, field));
        }
        return row;
    }

    object? ValueOf(ClassRecord record, FieldInfo field)
    {
        var value = record.GetRawValue(field.Name);
        return value?.GetType() == field.FieldType || value is null && field.FieldType == typeof(string)
            ? value
            : throw new InvalidCastException(
                $"{recordClass}.{field.Name} is {field.FieldType}, but the table file holds {value?.GetType().ToString() ?? "null"}");
    }
}
