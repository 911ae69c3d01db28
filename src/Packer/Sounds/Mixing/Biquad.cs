namespace Packer.Sounds;

/// <summary>A filter of two poles and two zeros; the coefficients are the usual bilinear ones.</summary>
struct Biquad(double b0, double b1, double b2, double a1, double a2)
{
    const double Speck = 1e-25; // numbers that fade towards nothing would become a hundred times slower to reckon with

    double x1, x2, y1, y2;

    public double Next(double x)
    {
        // The newest output comes last: the processor has all the rest ready when it arrives.
        var y = b0 * x + b1 * x1 + b2 * x2 + Speck - a2 * y2 - a1 * y1;
        x2 = x1;
        x1 = x;
        y2 = y1;
        y1 = y;
        return y;
    }

    /// <summary>Passes a band around f, 1 at its middle.</summary>
    public static Biquad Band(double f, double q)
    {
        var (sin, cos) = Math.SinCos(2 * Math.PI * Math.Min(f, 0.45 * Track.Rate) / Track.Rate);
        var alpha = sin / (2 * q);
        var a0 = 1 + alpha;
        return new(alpha / a0, 0, -alpha / a0, -2 * cos / a0, (1 - alpha) / a0);
    }

    public static Biquad HighPass(double f, double q = 0.707)
    {
        var (sin, cos) = Math.SinCos(2 * Math.PI * f / Track.Rate);
        var alpha = sin / (2 * q);
        var a0 = 1 + alpha;
        return new((1 + cos) / 2 / a0, -(1 + cos) / a0, (1 + cos) / 2 / a0, -2 * cos / a0, (1 - alpha) / a0);
    }

    public static Biquad LowPass(double f, double q = 0.707)
    {
        var (sin, cos) = Math.SinCos(2 * Math.PI * Math.Min(f, 0.45 * Track.Rate) / Track.Rate);
        var alpha = sin / (2 * q);
        var a0 = 1 + alpha;
        return new((1 - cos) / 2 / a0, (1 - cos) / a0, (1 - cos) / 2 / a0, -2 * cos / a0, (1 - alpha) / a0);
    }

    /// <summary>Lifts or lowers everything above f by so many decibels.</summary>
    public static Biquad HighShelf(double f, double decibels, double q = 0.707)
    {
        var a = Math.Pow(10, decibels / 40);
        var (sin, cos) = Math.SinCos(2 * Math.PI * f / Track.Rate);
        var slope = 2 * Math.Sqrt(a) * sin / (2 * q);
        var a0 = a + 1 - (a - 1) * cos + slope;
        return new(
            a * (a + 1 + (a - 1) * cos + slope) / a0,
            -2 * a * (a - 1 + (a + 1) * cos) / a0,
            a * (a + 1 + (a - 1) * cos - slope) / a0,
            2 * (a - 1 - (a + 1) * cos) / a0,
            (a + 1 - (a - 1) * cos - slope) / a0);
    }

    /// <summary>Lifts or lowers a band around f.</summary>
    public static Biquad Bell(double f, double decibels, double q)
    {
        var a = Math.Pow(10, decibels / 40);
        var (sin, cos) = Math.SinCos(2 * Math.PI * f / Track.Rate);
        var alpha = sin / (2 * q);
        var a0 = 1 + alpha / a;
        return new((1 + alpha * a) / a0, -2 * cos / a0, (1 - alpha * a) / a0, -2 * cos / a0, (1 - alpha / a) / a0);
    }
}
