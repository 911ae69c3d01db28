using System.Numerics;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Three numbers that can be changed one by one.</summary>
[SmartObject(typeof(Vector3))]
public class SmartVector3(float x, float y, float z)
{
    /// <summary>Shared by all: who changes them changes them for everybody.</summary>
    public static readonly SmartVector3 Zero = new(0, 0, 0), One = new(1, 1, 1);

    public float X { get; set; } = x;
    public float Y { get; set; } = y;
    public float Z { get; set; } = z;

    public static SmartVector3 ToSmart(Vector3 vec3) => new(vec3.X, vec3.Y, vec3.Z);
}
