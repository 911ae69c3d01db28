namespace Game.Globle;

/// <summary>Plays the sounds of one object one after the other, so that lines of one speaker don't cut each other off.</summary>
public sealed class QueueSoundSource : IL_MonoBase
{
    const float Pause = .2f;

    readonly Queue<AudioClip> ClipQueue = [];
    AudioSource sound = null!;

    public static void AddSound(string soundName, SceneObject go)
    {
        if (AudioManager.FindClip(soundName) is not { } clip)
            return;
        var queue = go.GetOrAddComponent<QueueSoundSource>();
        queue.ClipQueue.Enqueue(clip);
        queue.Check();
    }

    /// <summary>Silences the object, and drops what it still had to say.</summary>
    public static void StopSound(SceneObject go)
    {
        if (go.GetComponent<QueueSoundSource>() is not { } queue)
            return;
        queue.ClipQueue.Clear();
        queue.sound.Stop();
    }

    protected override void Created() => sound = SceneObject.GetOrAddComponent<AudioSource>();

    protected override void Started() => ILInvokeRepeating(Check, Pause, Pause);

    void Check()
    {
        if (sound.IsPlaying || !ClipQueue.TryDequeue(out var clip))
            return;
        sound.Clip = clip;
        sound.Volume = AudioManager.SoundVolume;
        sound.Mute = !AudioManager.OpenSound;
        sound.Play();
    }
}
