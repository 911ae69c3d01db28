namespace Ginkgo;

/// <summary>Plays sounds for its object, which can have any number of sources.</summary>
/// <remarks>What it says of its state follows the scene's clock, so that it holds without a sound device too.</remarks>
public sealed class AudioSource : Component
{
    const float MusicLength = 20, MusicFade = 0.4f;

    AudioClip? clip;
    Voice? voice;
    bool loop, mute, isRunning, isPaused;
    float volume = 1, place;
    double begin;

    /// <summary>Starts by itself whenever its object comes to be seen.</summary>
    public bool PlayOnAwake { get; set; }

    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            clip = value;
        }
    }

    public bool Loop
    {
        get => loop;
        set
        {
            // A clip that runs in its third round ends with that round.
            begin = Now - Time;
            loop = value;
            if (voice != null)
                voice.Loops = value;
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            SetLoudness();
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            SetLoudness();
        }
    }

    public bool IsPlaying => isRunning && clip != null && (loop || Now - begin < clip.Length);

    /// <summary>How many seconds of the clip have been heard.</summary>
    [NotCopied]
    public float Time
    {
        get
        {
            if (!IsPlaying)
                return place;
            var since = Now - begin;
            return (float)(loop ? since % clip!.Length : since);
        }
        set
        {
            if (clip == null)
                return;
            place = Math.Clamp(value, 0, clip.Length);
            if (IsPlaying)
                Start();
        }
    }

    static double Now => Scene.Current.Time.RealNow;

    float Loudness => mute ? 0 : volume;

    /// <summary>Plays the clip from its beginning, also if it is playing already.</summary>
    public void Play()
    {
        place = 0;
        Start();
    }

    /// <summary>Plays another clip once, beside the source's own.</summary>
    public void PlayOneShot(AudioClip other) => Speaker.Play(other, 0, Loudness, loops: false);

    public void Pause()
    {
        if (!IsPlaying)
            return;
        place = Time;
        (isRunning, isPaused) = (false, true);
        if (voice != null)
            voice.IsHeld = true;
    }

    /// <summary>Goes on where it was paused.</summary>
    public void UnPause()
    {
        if (!isPaused)
            return;
        (isRunning, isPaused) = (true, false);
        // At its end the sound stands at its beginning again.
        (begin, place) = (Now - place, 0);
        if (voice != null)
            voice.IsHeld = false;
    }

    public void Stop()
    {
        // Music makes room for other music slowly; a sound that is cut off must only not click.
        voice?.End(clip?.Length > MusicLength ? MusicFade : Voice.ShortFade);
        voice = null;
        isRunning = isPaused = false;
        place = 0;
    }

    protected internal override void Shown()
    {
        if (PlayOnAwake)
            Play();
    }

    protected internal override void Hidden() => Stop();

    void Start()
    {
        if (clip == null)
            return;
        var from = place;
        Stop();
        voice = Speaker.Play(clip, from, Loudness, loop);
        isRunning = true;
        begin = Now - from;
    }

    void SetLoudness()
    {
        if (voice != null)
            voice.Volume = Loudness * clip!.Gain;
    }
}
