using System.Runtime.InteropServices;
using System.Text;

namespace Quorvel.Core.IO;

/// <summary>Turns streams into bytes and texts, and back.</summary>
public static class StreamReaderEx
{
    /// <summary>Reads the rest of the stream. The array is as it grew: zeros may follow the data.</summary>
    public static byte[] GetBytes(this Stream source, int buffSize = Config.BufferSize)
    {
        var memory = new MemoryStream();
        source.CopyTo(memory, buffSize);
        return memory.GetBuffer();
    }

    /// <inheritdoc cref="GetBytes"/>
    public static async Task<byte[]> GetBytesAsync(
        this Stream source, int buffSize = Config.BufferSize, CancellationToken token = default)
    {
        var memory = new MemoryStream();
        await source.CopyToAsync(memory, buffSize, token).ConfigureAwait(false);
        return memory.GetBuffer();
    }

    /// <summary>Reads the rest of the stream as text: UTF-8, unless told otherwise here or by the text's own mark.</summary>
    public static string GetString(this Stream source, Encoding? encoding = null)
    {
        using var reader = new StreamReader(source, encoding, leaveOpen: true);
        return reader.ReadToEnd();
    }

    /// <summary>A stream over the array itself.</summary>
    public static Stream ToStream(this byte[] bytes) => new MemoryStream(bytes);

    /// <summary>The text with the mark of its encoding in front.</summary>
    public static Stream ToStream(this string str, Encoding? encoding = null)
    {
        var memory = new MemoryStream();
        using (var writer = new StreamWriter(memory, encoding ?? Encoding.UTF8, leaveOpen: true))
            writer.Write(str);
        memory.Position = 0;
        return memory;
    }

    /// <summary>A read-only stream over the bytes, in place where an array holds them.</summary>
    public static Stream AsStream(this Memory<byte> bytes) =>
        MemoryMarshal.TryGetArray<byte>(bytes, out var array)
            ? new MemoryStream(array.Array!, array.Offset, array.Count, writable: false)
            : AsStream((ReadOnlySpan<byte>)bytes.Span);

    /// <summary>A read-only stream over a copy: what a span shows may move or vanish before the stream does.</summary>
    public static Stream AsStream(this ReadOnlySpan<byte> bytes) => new MemoryStream(bytes.ToArray(), writable: false);

    public static void CopyTo(this Memory<byte> bytes, Stream stream) => stream.Write(bytes.Span);

    public static void CopyTo(this ReadOnlySpan<byte> bytes, Stream stream) => stream.Write(bytes);

    /// <summary>One read; the count may be less than the buffer takes.</summary>
    public static int CopyTo(this Stream stream, Span<byte> buffer) => stream.Read(buffer);
}
