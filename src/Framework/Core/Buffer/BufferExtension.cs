using System.Buffers.Binary;

namespace Quorvel.Core.Buffer;

public static class BufferExtension
{
    public static byte[] Concat(this IEnumerable<byte[]> buffers) => [.. buffers.SelectMany(buffer => buffer)];

    public static byte[] Concat(this byte[] buffer, params byte[][] others) => Concat([buffer, .. others]);

    public static uint ReverseBytes(this uint value) => BinaryPrimitives.ReverseEndianness(value);

    public static string ToBase64String(this byte[] bytes) => Convert.ToBase64String(bytes);
}
