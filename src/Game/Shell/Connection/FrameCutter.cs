using System.Buffers.Binary;
using Protocol;

namespace Game;

/// <summary>Cuts what arrives on the line into frames, however the line has cut or joined them.</summary>
public sealed class FrameCutter
{
    /// <summary>The length field leaves out these first bytes of its frame.</summary>
    const int Uncounted = 12;

    readonly byte[] buffer = new byte[2 * FrameFormat.LargestFrame];
    int waiting;

    /// <summary>Where the next bytes go; there is always room for a whole frame.</summary>
    public Memory<byte> Room => buffer.AsMemory(waiting);

    /// <summary>Takes the bytes that were put into <see cref="Room"/>, and gives the frames that are complete now.</summary>
    /// <exception cref="InvalidDataException">No frame can be this long: the line makes no sense any more.</exception>
    public List<byte[]> Take(int count)
    {
        waiting += count;
        var frames = new List<byte[]>();
        var start = 0;
        while (waiting - start >= FrameFormat.HeaderLength)
        {
            var rest = buffer.AsSpan(start, waiting - start);
            var length = BinaryPrimitives.ReadInt32BigEndian(rest[4..]);
            if (length is < FrameFormat.HeaderLength - Uncounted or > FrameFormat.LargestFrame - Uncounted)
                throw new InvalidDataException($"a frame claims a length of {length}");
            if (rest.Length < length + Uncounted)
                break;
            frames.Add(rest[..(length + Uncounted)].ToArray());
            start += length + Uncounted;
        }
        waiting -= start;
        Buffer.BlockCopy(buffer, start, buffer, 0, waiting);
        return frames;
    }
}
