using System.Collections;
using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>Closes and opens both eyes now and then.</summary>
public sealed class AutoBlink : Component
{
    EyeBlinkController? leftEye, rightEye;
    float timeRemaining;

    public bool isActive = true;
    /// <summary>Seconds that a blink lasts.</summary>
    public float duration = .3f;
    /// <summary>A blink begins when chance, from 0 to 1, exceeds this.</summary>
    public float threshold = .3f;
    /// <summary>Seconds between two chances.</summary>
    public float interval = 3;
    /// <summary>The upper lid's share of the way.</summary>
    public float ratio = .9f;
    /// <summary>In how many steps the lids open again; 0 opens them smoothly.</summary>
    public int steps = 2;

    public void Blink()
    {
        (leftEye, rightEye) = (EyeOf("L"), EyeOf("R"));
        timeRemaining = leftEye != null && rightEye != null ? duration : 0;
    }

    EyeBlinkController? EyeOf(string side) =>
        Transform.FindDescendant($"ShangYanPi_{side}_blink_ctrl") is { } upper
        && Transform.FindDescendant($"XiaYanPi_{side}_blink_ctrl") is { } lower
            ? new(upper, lower, ratio)
            : null;

    protected override void Started() => StartRoutine(RandomChange());

    public IEnumerator RandomChange()
    {
        while (true)
        {
            if (isActive && timeRemaining <= 0 && Random.Shared.NextSingle() > threshold)
                Blink();
            yield return Wait.Seconds(interval);
        }
    }

    protected override void EachFrame()
    {
        if (timeRemaining <= 0)
            return;
        timeRemaining = MathF.Max(timeRemaining - Scene.Current.Time.Delta, 0);
        var closed = timeRemaining / duration;
        if (steps >= 1)
            closed = MathF.Ceiling(closed * steps) / steps;
        rightEye!.Set(closed);
        leftEye!.Set(closed);
    }
}
