/*
 * Holds a movement as tracks, tells which moment of it belongs to a running time, and carries it
 * to and from bytes. Animator picks the moment with Within, and ClipPose lays the tracks on nodes.
 * Write and Read go through the fields in the same order, so neither can change without the other.
 * The name isn't among the bytes: whoever reads gives it, and from an archive it is the entry's
 * name.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>A movement of some nodes, by name.</summary>
/// <param name="loops">Whether it begins again at its end; else the last pose stays.</param>
public sealed class AnimationClip(string name, float length, bool loops, ClipTrack[] tracks) : IAsset
{
    public string Name => name;
    public float Length => length;
    public bool Loops => loops;
    public ClipTrack[] Tracks => tracks;

    /// <summary>Where in the clip it is after so many seconds.</summary>
    public float Within(double time) => (float)(loops ? time % length : Math.Min(time, length));

    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        Write(writer);
        return stream.ToArray();
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(length);
        writer.Write(loops);
        writer.Write(tracks.Length);
        foreach (var track in tracks)
        {
            writer.Write(track.Node);
            // Kept as the number of the enum member, so reordering ClipValue would change what
            // stored tracks mean.
            writer.Write((byte)track.What);
            // This count stands for the values too: Read expects one value for each time, so a
            // track with unequal arrays would shift all that follows.
            writer.Write(track.Times.Length);
            writer.Write(MemoryMarshal.AsBytes<float>(track.Times));
            foreach (var value in track.Values)
                Write(writer, track.What, value);
            if (track.What == ClipValue.Sprite)
                Write(writer, track.SpriteNames);
        }
    }

    public static AnimationClip Read(string name, BinaryReader reader)
    {
        var (length, loops) = (reader.ReadSingle(), reader.ReadBoolean());
        var tracks = new ClipTrack[reader.ReadInt32()];
        for (var i = 0; i < tracks.Length; i++)
        {
            var (node, what) = (reader.ReadString(), (ClipValue)reader.ReadByte());
            var times = new float[reader.ReadInt32()];
            // Goes past the reader to its stream, which works because BinaryReader takes no bytes
            // ahead; a stream that ends too early throws.
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(times.AsSpan()));
            var values = new Vector4[times.Length];
            for (var k = 0; k < values.Length; k++)
                values[k] = ReadValue(reader, what);
            tracks[i] = new(node, what, times, values, what == ClipValue.Sprite ? ReadNames(reader) : null);
        }
        return new(name, length, loops, tracks);
    }

    internal static AnimationClip Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.Open(entry));
        return Read(entry.Name, reader);
    }

    static void Write(BinaryWriter writer, string[] names)
    {
        writer.Write(names.Length);
        foreach (var name in names)
            writer.Write(name);
    }

    static string[] ReadNames(BinaryReader reader)
    {
        var names = new string[reader.ReadInt32()];
        for (var i = 0; i < names.Length; i++)
            names[i] = reader.ReadString();
        return names;
    }

    /// <summary>Figures have thousands of rotations, so those take 16 bits a number.</summary>
    static void Write(BinaryWriter writer, ClipValue what, Vector4 value)
    {
        for (var i = 0; i < 4; i++)
        {
            // Parts of a unit quaternion lie between -1 and 1, so they fit a short: .5 becomes
            // 16384 and is read back as about .50002.
            if (what == ClipValue.Rotation)
                writer.Write((short)MathF.Round(value[i] * short.MaxValue));
            else
                writer.Write(value[i]);
        }
    }

    static Vector4 ReadValue(BinaryReader reader, ClipValue what)
    {
        var value = Vector4.Zero;
        for (var i = 0; i < 4; i++)
            value[i] = what == ClipValue.Rotation ? reader.ReadInt16() / (float)short.MaxValue : reader.ReadSingle();
        // Rounding leaves the quaternion slightly off length 1, and a rotation needs exactly that
        // length.
        return what == ClipValue.Rotation ? Vector4.Normalize(value) : value;
    }
}
