/*
 * Collects bone shares in a small value type without heap arrays. Add keeps the used slots sorted
 * from strongest to weakest, and Write relies on that order when it turns the shares into bytes.
 */
namespace Packer.Figures.Geometry;

/// <summary>The bones that move a vertex: the four strongest that were added.</summary>
public struct Weights
{
    const int Most = 4;
    const float Least = .004f;

    int count;
    Bones bones;
    Shares shares;

    [System.Runtime.CompilerServices.InlineArray(Most)]
    struct Bones { int first; }

    [System.Runtime.CompilerServices.InlineArray(Most)]
    struct Shares { float first; }

    public static Weights Of(int bone)
    {
        var w = new Weights();
        w.Add(bone, 1);
        return w;
    }

    /// <summary>
    /// A known bone gains the share; a new one takes a free slot or pushes out the weakest. Tiny
    /// shares are dropped before they can add up.
    /// </summary>
    public void Add(int bone, float share)
    {
        if (share <= Least)
            return;
        int i = 0;
        while (i < count && bones[i] != bone)
            i++;
        if (i < count)
            share += shares[i];
        else if (count < Most)
            i = count++;
        else if (shares[Most - 1] < share)
            i = Most - 1;
        else
            return;
        // Moves the entry up to its place: .3 raised by .4 passes a .5.
        for (; i > 0 && shares[i - 1] < share; i--)
            (bones[i], shares[i]) = (bones[i - 1], shares[i - 1]);
        (bones[i], shares[i]) = (bone, share);
    }

    public void Add(Weights other, float share)
    {
        for (int i = 0; i < other.count; i++)
            Add(other.bones[i], other.shares[i] * share);
    }

    /// <summary>Bones and shares as bytes; the shares add up to 255 exactly, or the vertex would shrink towards the origin.</summary>
    public readonly void Write(Span<byte> boneBytes, Span<byte> shareBytes)
    {
        boneBytes.Clear();
        shareBytes.Clear();
        float sum = 0;
        for (int i = 0; i < count; i++)
            sum += shares[i];
        // The strongest bone takes what rounding leaves: four equal shares give 64, 64, 64 and 63
        // for the first. With no bones, bone 0 gets all 255. Bone numbers must fit a byte.
        int left = 255;
        for (int i = count - 1; i > 0; i--)
        {
            boneBytes[i] = (byte)bones[i];
            shareBytes[i] = (byte)(shares[i] / sum * 255 + .5f);
            left -= shareBytes[i];
        }
        boneBytes[0] = (byte)bones[0];
        shareBytes[0] = (byte)left;
    }
}
