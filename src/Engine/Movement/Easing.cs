namespace Ginkgo;

/// <summary>How a movement gathers and loses speed.</summary>
public enum Easing
{
    Linear,
    OutQuad,
    InCubic,
    OutCubic,
    OutExpo,
    InOutSine,
    InOutExpo,
    InElastic,
    OutElastic,
}

public static class EasingCurve
{
    /// <summary>The share of the way that is done after a share of the time. Elastic movements go beyond their end and come back.</summary>
    public static float At(this Easing easing, float time) => easing switch
    {
        _ when time <= 0 => 0,
        _ when time >= 1 => 1,
        Easing.OutQuad => 1 - (1 - time) * (1 - time),
        Easing.InCubic => time * time * time,
        Easing.OutCubic => 1 - MathF.Pow(1 - time, 3),
        Easing.OutExpo => 1 - MathF.Pow(2, -10 * time),
        Easing.InOutSine => .5f - MathF.Cos(time * MathF.PI) / 2,
        Easing.InOutExpo => time < .5f ? MathF.Pow(2, 20 * time - 10) / 2 : 1 - MathF.Pow(2, 10 - 20 * time) / 2,
        Easing.InElastic => 1 - Easing.OutElastic.At(1 - time),
        Easing.OutElastic => 1 + MathF.Pow(2, -10 * time) * MathF.Sin((10 * time - .75f) * MathF.Tau / 3),
        _ => time,
    };
}
