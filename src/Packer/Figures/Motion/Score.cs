using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Motion;

/// <summary>A clip before it is played: poses at their times.</summary>
/// <param name="Loops">Whether it begins again; else it holds its last pose.</param>
public sealed record Score(bool Loops, params (float Time, Pose Pose, Ease Ease)[] Keys)
{
    public float Length => Keys[^1].Time;

    /// <summary>Whether the left hand shows a few cards meanwhile.</summary>
    public bool ShowsCards { get; init; }

    public Pose At(float time)
    {
        int i = 0;
        while (i < Keys.Length - 2 && time > Keys[i + 1].Time)
            i++;
        var (from, to) = (Keys[i], Keys[i + 1]);
        float t = Clamp01((time - from.Time) / (to.Time - from.Time));
        return Pose.Mix(from.Pose, to.Pose, to.Ease switch
        {
            Ease.Out => 1 - MathF.Pow(1 - t, 3),
            Ease.In => t * t * t,
            Ease.Back => 1 + 2.2f * MathF.Pow(t - 1, 3) + 1.2f * Sq(t - 1),
            _ => t * t * (3 - 2 * t),
        });
    }
}
