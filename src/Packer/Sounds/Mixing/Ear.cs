namespace Packer.Sounds;

/// <summary>How the ear weighs the spectrum when it judges loudness: the K weighting of ITU-R BS.1770 at 48 kHz.</summary>
struct Ear
{
    Biquad head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
    Biquad low = new(1, -2, 1, -1.99004745483398, 0.99007225036621);

    public Ear() { }

    public double Next(double x) => low.Next(head.Next(x));
}
