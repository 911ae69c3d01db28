using System.Reflection;
using Game.Data;

namespace Packer.Tables;

/// <summary>A compiled table: its records, each with the cells from which its fields come.</summary>
sealed record Table(Type Type, string File, IReadOnlyList<Table.Row> Rows)
{
    public sealed record Row(object Record, IReadOnlyDictionary<string, Cell> Cells);

    /// <summary>The fields by which a row is found.</summary>
    public IReadOnlyList<FieldInfo> Keys { get; } = [.. Type.GetFields().Where(field => field.IsDefined(typeof(KeyAttribute)))];

    public string KeyOf(Row row) => string.Join(",", Keys.Select(key => key.GetValue(row.Record)));

    /// <summary>Puts the rows of a table with several keys in their order: one line may stand for rows that lie far apart.</summary>
    public Table InOrder() => Keys.Count < 2 ? this : this with
    {
        Rows = [.. Keys.Reverse().Aggregate(Rows.AsEnumerable(), (rows, key) => rows.OrderBy(row => key.GetValue(row.Record)))],
    };

    /// <summary>The values of all fields that bear a mark, with the cells from which they come.</summary>
    public IEnumerable<(T Mark, object Value, Cell Cell)> Marked<T>() where T : Attribute =>
        from field in Type.GetFields()
        let mark = field.GetCustomAttribute<T>()
        where mark is not null
        from row in Rows
        where row.Cells.ContainsKey(field.Name)
        select (mark, field.GetValue(row.Record), row.Cells[field.Name]);

    public Fault Fault(Cell cell, string sentence) => new(File, cell.Line, sentence, cell.Column);
}
