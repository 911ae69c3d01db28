using System.Numerics;

namespace Ginkgo;

/// <summary>Turns between rotations and angles in degrees, taken about z, then x, then y.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y * Degree, angles.X * Degree, angles.Z * Degree);

    /// <summary>The angles of a rotation, each from 0 to 360.</summary>
    public static Vector3 Of(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sinX);
        float y, z;
        if (MathF.Abs(sinX) > .99999f)
        {
            // Looking straight up or down, y and z turn about the same axis: all of it is told as y.
            y = MathF.Atan2(2 * (q.W * q.Y - q.X * q.Z), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Wrap(x / Degree), Wrap(y / Degree), Wrap(z / Degree));
    }

    /// <summary>The rotation whose z axis points along <paramref name="forward"/>.</summary>
    public static Quaternion Facing(Vector3 forward, Vector3 up)
    {
        var right = Vector3.Cross(up, forward);
        right = right.LengthSquared() < 1e-10f ? Vector3.UnitX : Vector3.Normalize(right);
        var above = Vector3.Cross(forward, right);
        var matrix = new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            above.X, above.Y, above.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1);
        return Quaternion.CreateFromRotationMatrix(matrix);
    }

    static float Wrap(float degrees)
    {
        degrees = MathF.Round(degrees % 360, 4);
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
