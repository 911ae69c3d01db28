/*
 * Checks the binary serializer for lists of rows, by writing and reading back, by reading a stored
 * file of the platform's formatter, and by altering files byte by byte. Write and Read wrap the
 * serializer for all tests, and Values turns rows into tuples that compare by content. The row
 * classes differ in their "id", which lets one class's file pose as another's.
 */
using System.Runtime.Serialization;
using System.Text;
using CsCheck;
using Quorvel.Core.Serialization;

namespace Framework.Tests.Core;

public class TableRow
{
    /// <summary>
    /// Values compares the first four fields only; words serves the test of a null text.
    /// </summary>
    public int id;
    public long big;
    public bool on;
    public string? name;
    public string words = "";
}

public class LongRow
{
    /// <summary>
    /// Counts the rows whose initializers have run, so a test can tell whether reading has made
    /// any.
    /// </summary>
    public static int Created;

    public long id = ++Created;
}

public class ListRow
{
    /// <summary>
    /// A list is not a kind of field the serializer accepts, so both writing and reading name
    /// "ListRow.id" in their refusal.
    /// </summary>
    public List<int> id = [];
}

public class TableFileTests
{
    /// <summary>Three rows in a list with room for eight.</summary>
    const string ThreeRowsOfEight =
        "AAEAAAD/////AQAAAAAAAAAMAgAAAEZGcmFtZXdvcmsuVGVzdHMsIFZlcnNpb249MS4wLjAuMCwgQ3VsdHVyZT1uZXV0cmFsLCBQdWJsaW"
        + "NLZXlUb2tlbj1udWxsBAEAAACKAVN5c3RlbS5Db2xsZWN0aW9ucy5HZW5lcmljLkxpc3RgMVtbRnJhbWV3b3JrLlRlc3RzLkNvcmUu"
        + "VGFibGVSb3csIEZyYW1ld29yay5UZXN0cywgVmVyc2lvbj0xLjAuMC4wLCBDdWx0dXJlPW5ldXRyYWwsIFB1YmxpY0tleVRva2VuPW"
        + "51bGxdXQMAAAAGX2l0ZW1zBV9zaXplCF92ZXJzaW9uBAAAH0ZyYW1ld29yay5UZXN0cy5Db3JlLlRhYmxlUm93W10CAAAACAgJAwAA"
        + "AAMAAAADAAAABwMAAAAAAQAAAAgAAAAEHUZyYW1ld29yay5UZXN0cy5Db3JlLlRhYmxlUm93AgAAAAkEAAAACQUAAAAJBgAAAA0FBQ"
        + "QAAAAdRnJhbWV3b3JrLlRlc3RzLkNvcmUuVGFibGVSb3cEAAAAAmlkA2JpZwJvbgRuYW1lAAAAAQgJAQIAAAAHAAAAAAAAAAABAAAB"
        + "BgcAAAAG6YqA5p2PAQUAAAAEAAAA/////wAAAAAAAAAAAAoBBgAAAAQAAAAJAAAAAAAAAAAAAAAACQcAAAAL";

    [Fact]
    public void Rows_come_back_as_they_were_written() =>
        Gen.Select(Gen.Int, Gen.Long, Gen.Bool, Gen.OneOf(Gen.String.Null(), Gen.Const<string?>("銀杏")),
                (id, big, on, name) => new TableRow { id = id, big = big, on = on, name = name })
            .List[0, 30]
            .Sample(rows => Values(rows).SequenceEqual(Values(Read<TableRow>(Write(rows)))));

    [Fact]
    public void A_file_of_the_platforms_own_formatter_with_spare_places_is_read()
    {
        var file = Convert.FromBase64String(ThreeRowsOfEight);
        Assert.Equal([(7, 1L << 40, true, "銀杏"), (-1, 0, false, null), (9, 0, false, "銀杏")], Values(Read<TableRow>(file)));

        // The list holds the first row once more, and then nothing.
        byte[] spare = [13, 5], again = [9, 4, 0, 0, 0, 13, 4];
        // Both places are looked up before anything is inserted, as the longer replacement shifts
        // what follows it. The size goes from 3 to 5, for the repeated row and a null, yet four
        // rows come back because the null is left out.
        var size = file.AsSpan().IndexOf((byte[])[3, 0, 0, 0, 3, 0, 0, 0, 7]);
        var place = file.AsSpan().IndexOf(spare);
        file[size] = 5;
        Assert.Equal([7, -1, 9, 7], Read<TableRow>([.. file[..place], .. again, .. file[(place + spare.Length)..]]).Select(row => row.id));
    }

    [Fact]
    public void A_text_that_is_null_leaves_what_the_class_begins_with() =>
        Assert.Equal("", Read<TableRow>(Write<TableRow>([new() { words = null! }])).Single().words);

    [Fact]
    public void A_file_that_holds_null_gives_no_list()
    {
        const int Header = 17;
        const byte Null = 10, End = 11;
        // The header is borrowed from a written empty list, and the list itself is replaced by a
        // null and the end mark.
        Assert.Null(Read<TableRow>([.. Write<TableRow>([])[..Header], Null, End]));
    }

    [Fact]
    public void Files_that_hold_something_else_are_refused_and_nothing_is_made_from_them()
    {
        var longs = Write<LongRow>([new(), new()]);
        // Taken after writing, since the two rows made above have already raised the counter.
        var created = LongRow.Created;
        Assert.Throws<InvalidCastException>(() => Read<TableRow>(longs));
        Assert.Equal(created, LongRow.Created);

        // The right class name, but its "id" is of another kind.
        var disguised = Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(longs).Replace("LongRow", "ListRow"));
        Assert.Contains("ListRow.id", Assert.Throws<InvalidCastException>(() => Read<ListRow>(disguised)).Message);

        Assert.ThrowsAny<Exception>(() => Read<LongRow>([]));
        // A file cut off at any point must fail with one of two expected kinds; the
        // EndOfStreamException of a reader is an IOException.
        for (var length = 1; length < longs.Length; length++)
            Assert.True(Record.Exception(() => Read<LongRow>(longs[..length])) is SerializationException or IOException);
        Assert.Contains("ListRow.id", Assert.Throws<NotSupportedException>(() => Write<ListRow>([new()])).Message);
    }

    static byte[] Write<T>(List<T> rows)
    {
        using var stream = (MemoryStream)Serializer.Binary.Serialize(rows);
        // ToArray returns the whole content, wherever the stream's position stands.
        return stream.ToArray();
    }

    /// <summary>
    /// The "!" only quiets the compiler: a file that holds null does give null here, which one test
    /// relies on.
    /// </summary>
    static List<T> Read<T>(byte[] file) => Serializer.Binary.Deserialize<List<T>>(new MemoryStream(file))!;

    static IEnumerable<(int, long, bool, string?)> Values(List<TableRow> rows) =>
        rows.Select(row => (row.id, row.big, row.on, row.name));
}
