namespace Ginkgo;

/// <summary>One sounding of a clip. The sound thread moves it on; others only tell it how to go on.</summary>
sealed class Voice(ClipSamples clip, int position, float volume, bool loops)
{
    public const float ShortFade = 0.01f; // enough for no step to be heard as a click

    /// <summary>None when it is over: the speaker may hold it until the next sound.</summary>
    ClipSamples? samples = clip;

    float level = volume;
    volatile float volume = volume, step = 1 / (ShortFade * ClipFormat.Rate);
    volatile bool loops = loops, isHeld, isEnding;

    public float Volume { set => volume = value; }
    public bool Loops { set => loops = value; }

    /// <summary>Stands still and silent until it goes on.</summary>
    public bool IsHeld { set => isHeld = value; }

    public bool IsOver => samples == null;
    public bool IsEnding => isEnding;

    public void End(float fade)
    {
        step = 1 / (fade * ClipFormat.Rate);
        isEnding = true;
    }

    /// <summary>Adds the next samples of both sides to the output.</summary>
    public void Mix(Span<float> output)
    {
        var target = isHeld || isEnding ? 0 : volume;
        samples?.Prepare(position);
        for (var i = 0; i + 1 < output.Length && samples != null; i += ClipFormat.Channels)
        {
            level = level < target ? Math.Min(target, level + step) : Math.Max(target, level - step);
            if (level == 0 && (isHeld || isEnding))
            {
                samples = isEnding ? null : samples;
                return;
            }
            if (position >= samples.Ready)
                return; // the worker isn't there yet
            output[i] += level * samples[ClipFormat.Channels * position];
            output[i + 1] += level * samples[ClipFormat.Channels * position + 1];
            if (++position < samples.Length)
                continue;
            position = 0;
            samples = loops ? samples : null;
        }
    }
}
