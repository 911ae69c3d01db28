/*
 * Band-passes sample by sample; Tune replaces only g and r, so the state in low and band runs on
 * through a change of pitch.
 */
namespace Packer.Sounds;

/// <summary>A band-pass that can be retuned while it sounds.</summary>
struct Resonator
{
    double low, band, g, r;

    public void Tune(double hertz, double sharpness) => (g, r) = (Math.Tan(Math.PI * hertz / Track.Rate), 1 / sharpness);

    public double Next(double x)
    {
        var high = (x - (r + g) * band - low) / (1 + g * (g + r));
        var middle = g * high + band;
        var bottom = g * middle + low;
        band = g * high + middle;
        low = g * middle + bottom;
        // The factor r keeps the gain at the tuned pitch at 1, whatever the sharpness.
        return r * middle;
    }
}
