/*
 * Writes a value as one tag byte and its content, and reads it back by that tag. Lists hold tagged
 * values themselves, so both directions call themselves for each item and lists can be nested.
 * Read gives back the type that was written, except that any list returns as an object array. A
 * new kind of value needs a tag and a case in both Write and Read.
 */
using System.Numerics;

namespace Ginkgo;

/// <summary>How single values lie in archives, each behind a tag that says what it is.</summary>
public static class ValueFormat
{
    /// <summary>
    /// The place in this list is the byte in the archive, from 0 for Nothing to 13 for List. New
    /// tags belong at the end, or archives written before would be misread.
    /// </summary>
    enum Tag : byte { Nothing, Flag, Whole, Number, Text, Pair, Triple, Quadruple, Color, Rect, Borders, Asset, Node, List }

    public static void Write(BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.Write((byte)Tag.Nothing);
                break;
            case bool flag:
                writer.Write((byte)Tag.Flag);
                writer.Write(flag);
                break;
            case int whole:
                writer.Write((byte)Tag.Whole);
                writer.Write(whole);
                break;
            case float number:
                Write(writer, Tag.Number, number);
                break;
            case string text:
                writer.Write((byte)Tag.Text);
                writer.Write(text);
                break;
            case Vector2 pair:
                Write(writer, Tag.Pair, pair.X, pair.Y);
                break;
            case Vector3 triple:
                Write(writer, Tag.Triple, triple.X, triple.Y, triple.Z);
                break;
            case Vector4 quadruple:
                Write(writer, Tag.Quadruple, quadruple.X, quadruple.Y, quadruple.Z, quadruple.W);
                break;
            case Color color:
                Write(writer, Tag.Color, color.R, color.G, color.B, color.A);
                break;
            case Rect rect:
                Write(writer, Tag.Rect, rect.X, rect.Y, rect.Width, rect.Height);
                break;
            case Borders borders:
                Write(writer, Tag.Borders, borders.Left, borders.Top, borders.Right, borders.Bottom);
                break;
            case AssetLink asset:
                writer.Write((byte)Tag.Asset);
                writer.Write((byte)asset.Kind);
                writer.Write(asset.Path);
                break;
            case NodeLink node:
                writer.Write((byte)Tag.Node);
                writer.Write7BitEncodedInt(node.Node);
                // Moved up by one, as -1 stands for the object itself: it is stored as 0, and the
                // transform as 1.
                writer.Write7BitEncodedInt(node.Component + 1);
                break;
            // Arrays of reference types such as string[] fit here too, but an int[] doesn't,
            // because its items aren't objects, and ends in the exception below.
            case IReadOnlyCollection<object?> list:
                writer.Write((byte)Tag.List);
                writer.Write7BitEncodedInt(list.Count);
                foreach (var item in list)
                    Write(writer, item);
                break;
            default:
                throw new ArgumentException($"archives hold no {value.GetType().Name}");
        }
    }

    /// <summary>
    /// Stores no count, since the tag implies it: a Pair is followed by 8 bytes, a Color by 16.
    /// </summary>
    static void Write(BinaryWriter writer, Tag tag, params ReadOnlySpan<float> numbers)
    {
        writer.Write((byte)tag);
        foreach (var number in numbers)
            writer.Write(number);
    }

    public static object? Read(BinaryReader reader)
    {
        // A byte without a tag, such as 14, reaches the last case and throws, because nothing
        // tells how many bytes to skip.
        return (Tag)reader.ReadByte() switch
        {
            Tag.Nothing => null,
            Tag.Flag => reader.ReadBoolean(),
            Tag.Whole => reader.ReadInt32(),
            Tag.Number => Next(),
            Tag.Text => reader.ReadString(),
            Tag.Pair => new Vector2(Next(), Next()),
            Tag.Triple => new Vector3(Next(), Next(), Next()),
            Tag.Quadruple => new Vector4(Next(), Next(), Next(), Next()),
            Tag.Color => new Color(Next(), Next(), Next(), Next()),
            Tag.Rect => new Rect(Next(), Next(), Next(), Next()),
            Tag.Borders => new Borders(Next(), Next(), Next(), Next()),
            Tag.Asset => new AssetLink((AssetKind)reader.ReadByte(), reader.ReadString()),
            Tag.Node => new NodeLink(reader.Read7BitEncodedInt(), reader.Read7BitEncodedInt() - 1),
            Tag.List => ReadList(),
            var tag => throw new InvalidDataException($"it holds a value of the unknown kind {tag}"),
        };

        // Each call moves the reader on by four bytes. Arguments are evaluated from left to right,
        // so the parts must be written in the order of the constructor's parameters.
        float Next() => reader.ReadSingle();

        object?[] ReadList()
        {
            // An empty list comes back as an empty array, not as null.
            var list = new object?[reader.Read7BitEncodedInt()];
            for (var i = 0; i < list.Length; i++)
                list[i] = Read(reader);
            return list;
        }
    }
}
