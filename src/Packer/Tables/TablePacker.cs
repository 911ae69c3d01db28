/*
 * Pack compiles every .tsv file of the folder, joins the tables of one type, adds the shared texts
 * to the interface's rows, runs the checks and serializes the results. One Scripts collects the
 * texts of all files, so they must all be compiled before its shared or half texts are asked for.
 * Faults don't stop the work: the packed tables are returned even then, and the caller has to look
 * at the fault list.
 */
using System.Collections;
using Game.Data;
using Quorvel.Core.Serialization;

namespace Packer.Tables;

/// <summary>Compiles the table texts of a folder into the files that the game reads.</summary>
/// <param name="models">The templates that rows may name; without them nobody checks.</param>
public sealed class TablePacker(string folder, IReadOnlySet<string> sprites, FaultList faults, IReadOnlySet<string>? models = null)
{
    readonly Scripts scripts = new();

    public PackedTables Pack()
    {
        // GroupBy reads its whole source before it gives the first group, so every file is
        // compiled before WithSharedTexts runs. The ordinal order fixes which part of a divided
        // table comes first, whatever the file system lists.
        var tables = Directory.GetFiles(folder, "*.tsv").Order(StringComparer.Ordinal).Select(Compile).OfType<Table>()
            .GroupBy(table => table.Type).Select(Join)
            .Select(table => table.Type == typeof(StringData) ? WithSharedTexts(table) : table).ToList();

        var found = new References(tables, sprites, models).Check()
            .Concat(ReliefRule.Check(tables))
            .Concat(scripts.FindHalfTexts());
        foreach (var fault in found)
            faults.Add(fault.File, fault.Line, fault.Sentence, fault.Column);

        return new(
            tables.ToDictionary(table => table.Type.Name, Write),
            scripts,
            tables.SelectMany(table => table.Rows).Select(row => row.Record).OfType<StringData>()
                .SelectMany(row => (string[])[row.china1, row.china2]).ToHashSet());
    }

    Table? Compile(string path)
    {
        var text = TableText.Read(path);
        // Only the name up to the first dot counts, so "StringData.shop.tsv" holds rows of
        // StringData.
        if (typeof(StringData).Assembly.GetType($"Game.Data.{Path.GetFileName(path).Split('.')[0]}") is { } type)
            return new TableCompiler(type, text, scripts, faults).Compile();

        faults.Add(path, 1, "no record class has this name");
        return null;
    }

    /// <summary>The texts of the interface lie in one file for each feature. Two features may need the same row.</summary>
    Table Join(IEnumerable<Table> parts)
    {
        var whole = parts.First();
        foreach (var part in parts.Skip(1))
        {
            // Built anew for each part, so it includes rows added from earlier ones. DistinctBy
            // keeps a doubled key from throwing here; the rows themselves stay in the table for
            // References to report.
            var known = whole.Rows.DistinctBy(whole.KeyOf).ToDictionary(whole.KeyOf, row => row.Record);
            // Only StringData may be divided, so each row of another type's further part is wrong.
            // A text is wrong if its china2 is known with another china1; the lookup relies on
            // china2 being the whole key.
            var wrong = part.Rows.Where(row => row.Record is not StringData text
                || known.GetValueOrDefault(text.china2) is StringData other && other.china1 != text.china1);
            foreach (var row in wrong)
            {
                faults.Add(part.File, row.Cells.Values.First().Line,
                    $"{Path.GetFileName(whole.File)} has other words for this row, or may not be divided");
            }
            whole = whole with { Rows = [.. whole.Rows, .. part.Rows.Where(row => !known.ContainsKey(part.KeyOf(row)))] };
        }
        return whole;
    }

    /// <summary>Adds the texts of all tables that have one field for both scripts: through these rows the interface turns them.</summary>
    Table WithSharedTexts(Table strings)
    {
        var known = strings.Rows.Select(row => ((StringData)row.Record).china2).ToHashSet();
        // These rows have no cells, so checks that go by marks skip them.
        var added = scripts.Shared
            .Where(text => !known.Contains(text.Key))
            .Select(text => new Table.Row(new StringData { china1 = text.Value, china2 = text.Key }, new Dictionary<string, Cell>()));
        return strings with { Rows = [.. strings.Rows, .. added] };
    }

    static byte[] Write(Table table)
    {
        // The list needs the record's real type, and dynamic makes the call bind to that List at
        // run time instead of to IList.
        var records = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(table.Type))!;
        foreach (var row in table.Rows)
            records.Add(row.Record);

        using MemoryStream file = Serializer.Binary.Serialize((dynamic)records);
        return file.ToArray();
    }
}
