using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>One corner of a mesh in 32 bytes, as archives hold it and as the surface shader reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct MeshVertex
{
    /// <summary>The place as a share of the mesh's box, -32767 to 32767.</summary>
    public short X, Y, Z;

    /// <summary>For pieces that are worn over each other: the place on a map of the body, and the height above its skin.</summary>
    public byte MapX, MapY;

    public sbyte NormalX, NormalY, NormalZ;
    public byte Height;

    /// <summary>R, G, B, A from the lowest byte on.</summary>
    public uint Color;

    /// <summary>The share of open sky: little in a deep fold.</summary>
    public byte Light;

    public Paint Paint;
    public byte Gloss;

    /// <summary>The width of the outline; 0 marks what is drawn on a surface and has none.</summary>
    public byte Line;

    /// <summary>Up to four bones, and how much each of them moves this corner, 255 in all.</summary>
    public uint Bones, Shares;

    /// <summary>The place on the material's picture, 0 to 65535, from the upper left corner.</summary>
    public ushort PictureX, PictureY;
}
