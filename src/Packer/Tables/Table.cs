using System.Reflection;

namespace Packer.Tables;

/// <summary>A compiled table: its records, each with the cells from which its fields come.</summary>
sealed record Table(Type Type, string File, IReadOnlyList<Table.Row> Rows)
{
    public sealed record Row(object Record, IReadOnlyDictionary<string, Cell> Cells);

    public IEnumerable<(FieldInfo Field, T Mark)> Marked<T>() where T : Attribute =>
        from field in Type.GetFields()
        let mark = field.GetCustomAttribute<T>()
        where mark is not null && Rows.Count > 0 && Rows[0].Cells.ContainsKey(field.Name)
        select (field, mark);

    public TableFault Fault(Cell cell, string sentence) => new(File, cell.Line, cell.Column, sentence);
}
