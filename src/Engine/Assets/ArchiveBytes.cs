using System.IO.MemoryMappedFiles;
using Microsoft.Win32.SafeHandles;

namespace Ginkgo;

/// <summary>The bytes of an archive: a file, from a place inside it on, or memory. Any thread may read.</summary>
sealed class ArchiveBytes
{
    readonly SafeFileHandle? file;
    readonly long start;
    readonly ReadOnlyMemory<byte> memory;

    public ArchiveBytes(string path, long offset)
    {
        file = File.OpenHandle(path);
        start = offset;
        Length = RandomAccess.GetLength(file) - offset;
    }

    public ArchiveBytes(ReadOnlyMemory<byte> content)
    {
        memory = content;
        Length = content.Length;
    }

    public long Length { get; }

    public bool IsClosed => file is { IsClosed: true };

    public byte[] Read(long offset, int length)
    {
        CheckEnd(offset, length);
        var bytes = GC.AllocateUninitializedArray<byte>(length);
        Read(offset, bytes);
        return bytes;
    }

    public void Read(long offset, Span<byte> target)
    {
        CheckEnd(offset, target.Length);
        if (file == null)
            memory.Span.Slice((int)offset, target.Length).CopyTo(target);
        for (var done = 0; file != null && done < target.Length;)
        {
            var read = RandomAccess.Read(file, target[done..], start + offset + done);
            if (read == 0)
                throw new InvalidDataException("it is cut short");
            done += read;
        }
    }

    void CheckEnd(long offset, int length)
    {
        if (offset < 0 || length < 0 || offset + length > Length)
            throw new InvalidDataException("it is cut short");
    }

    /// <summary>Lays a part of the file into memory, where it takes only the room of what is used; null if there is no file.</summary>
    public MemoryMappedViewAccessor? Map(long offset, int length)
    {
        if (file == null)
            return null;
        // The mapping is closed with the view, and the archive with neither.
        using var whole = MemoryMappedFile.CreateFromFile(
            file, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        return whole.CreateViewAccessor(start + offset, length, MemoryMappedFileAccess.Read);
    }

    public void Close() => file?.Dispose();
}
