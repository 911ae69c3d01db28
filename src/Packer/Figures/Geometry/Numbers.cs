namespace Packer.Figures.Geometry;

/// <summary>The small number helpers that every shape is written with.</summary>
public static class Numbers
{
    public static Vector3 V(float x, float y, float z) => new(x, y, z);

    public static float Clamp01(float x) => Math.Clamp(x, 0, 1);

    public static float Lerp(float a, float b, float t) => a + (b - a) * t;

    public static float Sq(float x) => x * x;

    public static float Rad(float degrees) => degrees * MathF.PI / 180;

    public static float Deg(float radians) => radians * 180 / MathF.PI;

    /// <summary>0 at <paramref name="a"/>, 1 at <paramref name="b"/>, soft at both ends; a may be the larger one.</summary>
    public static float Smooth(float a, float b, float x)
    {
        float t = Clamp01((x - a) / (b - a));
        return t * t * (3 - 2 * t);
    }

    /// <summary>A minimum that melts two distances together where they differ by less than <paramref name="k"/>.</summary>
    public static float SoftMin(float a, float b, float k)
    {
        float h = MathF.Max(k - MathF.Abs(a - b), 0) / k;
        return MathF.Min(a, b) - h * h * k * .25f;
    }

    public static float SoftMax(float a, float b, float k) => -SoftMin(-a, -b, k);

    /// <summary>Degrees: pitch about x, yaw about y, roll about z.</summary>
    public static Quaternion Euler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(Rad(yaw), Rad(pitch), Rad(roll));

    public static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, Rad(degrees));

    /// <summary>The direction that looks along an azimuth (0 = front, 90 = the figure's left) and an elevation (90 = up).</summary>
    public static Vector3 Direction(float azimuth, float elevation = 0)
    {
        float a = Rad(azimuth), e = Rad(elevation);
        return new(MathF.Sin(a) * MathF.Cos(e), MathF.Sin(e), MathF.Cos(a) * MathF.Cos(e));
    }

    /// <summary>The rotation that carries direction d0 onto d1 and, as far as possible, h0 onto h1.</summary>
    public static Quaternion Frame(Vector3 d0, Vector3 h0, Vector3 d1, Vector3 h1)
    {
        static Matrix4x4 Axes(Vector3 d, Vector3 h)
        {
            d = Vector3.Normalize(d);
            h = Vector3.Normalize(h - d * Vector3.Dot(h, d));
            var c = Vector3.Cross(d, h);
            return new Matrix4x4(d.X, d.Y, d.Z, 0, h.X, h.Y, h.Z, 0, c.X, c.Y, c.Z, 0, 0, 0, 0, 1);
        }

        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(Matrix4x4.Transpose(Axes(d0, h0)) * Axes(d1, h1)));
    }

    /// <summary>A colour of the palette: "2B6F63".</summary>
    public static Vector3 Hex(string hex)
    {
        int v = Convert.ToInt32(hex, 16);
        return new Vector3(v >> 16 & 255, v >> 8 & 255, v & 255) / 255;
    }
}
