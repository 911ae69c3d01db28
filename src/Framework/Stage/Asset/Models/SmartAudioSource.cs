/*
 * Controls an engine audio source through the inherited Ensure. No setting is kept here, so each
 * read asks the engine object. Callers deal in SmartAudioClip handles, which are turned into
 * engine clips and back at this border.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(AudioSource))]
public class SmartAudioSource(AudioSource @object, Dispatcher dispatcher) : SmartComponent<AudioSource>(@object, dispatcher)
{
    public new delegate SmartAudioSource Factory(AudioSource @object);

    /// <summary>
    /// The getter wraps the engine's clip in a handle; the setter unwraps one, and null takes the
    /// clip away.
    /// </summary>
    public SmartAudioClip? Clip { get => Ensure(() => Object.Clip).ToSmart(); set => Ensure(() => Object.Clip = value?.Object); }

    public bool Loop { get => Ensure(() => Object.Loop); set => Ensure(() => Object.Loop = value); }

    public bool PlayOnAwake { get => Ensure(() => Object.PlayOnAwake); set => Ensure(() => Object.PlayOnAwake = value); }

    public bool Mute { get => Ensure(() => Object.Mute); set => Ensure(() => Object.Mute = value); }

    public float Volume { get => Ensure(() => Object.Volume); set => Ensure(() => Object.Volume = value); }

    public float Time { get => Ensure(() => Object.Time); set => Ensure(() => Object.Time = value); }

    public bool IsPlaying => Ensure(() => Object.IsPlaying);

    public void Play() => Ensure(() => Object.Play());

    public void Pause() => Ensure(() => Object.Pause());

    public void UnPause() => Ensure(() => Object.UnPause());

    public void Stop() => Ensure(() => Object.Stop());

    /// <summary>
    /// Unlike the Clip setter this needs a clip: null fails when its Object is read.
    /// </summary>
    public void PlayOneShot(SmartAudioClip clip) => Ensure(() => Object.PlayOneShot(clip.Object));
}
