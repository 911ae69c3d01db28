namespace Ginkgo;

/// <summary>Plays its first clip once, as somebody leads it: by hand through its time, or by itself from any moment on.</summary>
public sealed class Timeline : ClipPlayer
{
    float time;

    public float Length => Clips.Length > 0 ? Clips[0].Length : 0;

    public bool IsPlaying { get; private set; }

    /// <summary>In seconds. The nodes follow with the next frame that is played, or with <see cref="Evaluate"/>.</summary>
    [NotCopied]
    public float Time
    {
        get => time;
        set => time = Math.Clamp(value, 0, Length);
    }

    /// <summary>Goes on from the present time; from the beginning if it was at its end.</summary>
    public void Play()
    {
        if (time >= Length)
            time = 0;
        IsPlaying = true;
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Goes back to the beginning and waits there.</summary>
    public void Stop()
    {
        IsPlaying = false;
        time = 0;
        Evaluate();
    }

    public override void Evaluate()
    {
        if (Clips.Length > 0)
            Lay(Clips[0]).Show(time);
    }

    protected internal override void Advance(float seconds)
    {
        if (!IsPlaying)
            return;
        Time += seconds * Speed;
        Evaluate();
        IsPlaying = time < Length;
    }
}
