/*
 * Wraps an audio clip as a handle and reads its length from the engine object through the
 * inherited Ensure.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(AudioClip))]
public class SmartAudioClip(AudioClip @object, Dispatcher dispatcher) : SmartObject<AudioClip>(@object, dispatcher)
{
    public new delegate SmartAudioClip Factory(AudioClip @object);

    public float Length => Ensure(() => Object.Length);
}
