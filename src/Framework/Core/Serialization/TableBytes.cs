using System.Buffers.Binary;
using System.Text;

namespace Quorvel.Core.Serialization;

/// <summary>The bytes of a file of tables. Nothing in a damaged one leads outside of them.</summary>
public readonly struct TableBytes(byte[] bytes)
{
    public byte Byte(int position) => bytes.AsSpan(position, 1)[0];

    public ushort Short(int position) => BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(position, 2));

    public int Int(int position) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(position, 4));

    /// <summary>A length or a count: what the format allows beyond two thousand million doesn't fit into memory.</summary>
    public int Size(int position) => checked((int)(uint)Int(position));

    /// <summary>Where the text, list or table lies to which these four bytes lead.</summary>
    public int Target(int position)
    {
        var distance = Size(position);
        ArgumentOutOfRangeException.ThrowIfLessThan(distance, 4);
        return checked(position + distance);
    }

    public string Text(int position)
    {
        var start = Target(position);
        return Encoding.UTF8.GetString(bytes.AsSpan(checked(start + 4), Size(start)));
    }

    public T Table<T>(int position) where T : class, ITable<T> => T.Serializer.Read(new(this, Target(position)));
}
