namespace Packer.Sounds;

/// <summary>
/// What the finger gives a string: a soft pulse, and its negative after the time that the wave needs to the near end
/// and back, which leaves out the partials that have a knot under the finger. The nail adds a little noise.
/// </summary>
sealed class Finger(double nail, Dice dice)
{
    const int Width = 8;

    readonly List<(int Age, double Size)> waves = [];
    double smooth, scratch, pole;

    /// <param name="apart">Samples between the pulse and its negative.</param>
    public void Strike(double strength, double tone, double apart)
    {
        var bright = tone * Math.Pow(2, 1.6 * (strength - 0.7)) * (1 + 0.08 * dice.Sway());
        pole = Math.Exp(-2 * Math.PI * bright / Track.Rate);
        waves.Add((0, strength));
        waves.Add((-(int)Math.Max(2, apart * (1 + 0.06 * dice.Sway())), -strength));
        scratch = strength;
    }

    public double Next()
    {
        if (waves.Count == 0 && scratch < 1e-5)
            return smooth *= pole;
        var sum = scratch * nail * dice.Noise();
        scratch *= 0.985;
        for (var i = waves.Count - 1; i >= 0; i--)
        {
            var (age, size) = waves[i];
            if (age >= 0)
                sum += size * (0.5 - 0.5 * Math.Cos(2 * Math.PI * (age + 0.5) / Width));
            if (age + 1 >= Width)
                waves.RemoveAt(i);
            else
                waves[i] = (age + 1, size);
        }
        return smooth = (1 - pole) * sum + pole * smooth;
    }
}
