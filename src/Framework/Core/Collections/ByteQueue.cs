namespace Quorvel.Core.Collections;

/// <summary>A first-in, first-out queue of bytes in one ring buffer, for a writer and a reader on any threads.</summary>
public sealed class ByteQueue(int size)
{
    const int GrowthStep = 2048;

    readonly Lock gate = new();
    byte[] ring = new byte[size];
    int head;

    public int Length { get; private set; }

    /// <summary>The byte at that place behind the head.</summary>
    public byte this[int index]
    {
        get
        {
            lock (gate)
            {
                ArgumentOutOfRangeException.ThrowIfNegative(index);
                ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, Length);
                return ring[(head + index) % ring.Length];
            }
        }
    }

    public void Enqueue(byte[] buffer, int offset, int size)
    {
        if (size == 0)
            return;
        var bytes = buffer.AsSpan(offset, size);
        lock (gate)
        {
            if (Length + size > ring.Length)
                Grow(Length + size);
            var tail = (head + Length) % ring.Length;
            var untilCut = Math.Min(size, ring.Length - tail);
            bytes[..untilCut].CopyTo(ring.AsSpan(tail));
            bytes[untilCut..].CopyTo(ring);
            Length += size;
        }
    }

    /// <summary>Takes as many of the bytes asked for as there are.</summary>
    public int Dequeue(byte[] buffer, int offset, int size)
    {
        lock (gate)
        {
            var count = BlockCopy(0, buffer, offset, size);
            Clear(count);
            return count;
        }
    }

    /// <summary>Copies as many of the bytes asked for as there are, and leaves them in the queue.</summary>
    public int BlockCopy(int srcOffset, byte[] dst, int dstOffset, int count)
    {
        lock (gate)
        {
            count = Math.Min(count, Math.Max(0, Length - srcOffset));
            if (count == 0)
                return 0;
            var start = (head + srcOffset) % ring.Length;
            var untilCut = Math.Min(count, ring.Length - start);
            var target = dst.AsSpan(dstOffset, count);
            ring.AsSpan(start, untilCut).CopyTo(target);
            ring.AsSpan(0, count - untilCut).CopyTo(target[untilCut..]);
            return count;
        }
    }

    public void Clear() => Clear(int.MaxValue);

    /// <summary>Drops as many of the oldest bytes.</summary>
    public void Clear(int size)
    {
        lock (gate)
        {
            size = Math.Min(size, Length);
            Length -= size;
            head = Length == 0 ? 0 : (head + size) % ring.Length;
        }
    }

    void Grow(int needed)
    {
        var larger = new byte[(needed + GrowthStep - 1) / GrowthStep * GrowthStep];
        BlockCopy(0, larger, 0, Length);
        ring = larger;
        head = 0;
    }
}
