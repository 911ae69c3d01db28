/*
 * Stores a style as a count of states, then for each its number, a count of members, and name and
 * value pairs. Read follows the same order and sets the values on StateLook by property name, so
 * renaming a property there makes stored values go unused.
 */
namespace Ginkgo;

/// <summary>How the styles of controls lie in archives: for each state, what it changes.</summary>
public static class StyleFormat
{
    public static byte[] Write(IEnumerable<(ControlState State, IEnumerable<TemplateMember> Members)> looks)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        // Sorted, so that the order in which states are given doesn't change the bytes.
        var inOrder = looks.OrderBy(look => look.State).ToArray();
        writer.Write((byte)inOrder.Length);
        foreach (var (state, members) in inOrder)
        {
            writer.Write((byte)state);
            // Counts take one byte, 255 at most. Members are enumerated twice and must come out
            // the same.
            writer.Write((byte)members.Count());
            foreach (var (name, value) in members)
            {
                writer.Write(name);
                ValueFormat.Write(writer, value);
            }
        }
        return stream.ToArray();
    }

    internal static ControlStyle Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.Open(entry));
        var looks = new Dictionary<ControlState, StateLook>();
        for (var states = reader.ReadByte(); states > 0; states--)
        {
            var look = looks[(ControlState)reader.ReadByte()] = new();
            for (var members = reader.ReadByte(); members > 0; members--)
            {
                var property = typeof(StateLook).GetProperty(reader.ReadString());
                // Read even if there is no such property, or the next name would be sought in the
                // wrong place.
                var value = ValueFormat.Read(reader);
                property?.SetValue(look, value is AssetLink link ? archive.Find(link) : value);
            }
        }
        return new(entry.Path, looks);
    }
}
