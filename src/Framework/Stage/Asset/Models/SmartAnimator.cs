/*
 * Passes playing, triggers, speed and clips on to the engine's animator, each through the
 * inherited Ensure. Nothing is stored here, so a read shows the engine object's present state. The
 * two methods that take a layer go through OfLayer, which checks the number.
 */
using System.Text;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Plays clips by name. There is one layer, number 0.</summary>
[SmartObject(typeof(Animator))]
public class SmartAnimator(Animator @object, Dispatcher dispatcher) : SmartComponent<Animator>(@object, dispatcher)
{
    public new delegate SmartAnimator Factory(Animator @object);

    /// <summary>The same number for a name at every start.</summary>
    public static int StringToHash(string name) => (int)ArchiveIndex.Checksum(Encoding.UTF8.GetBytes(name));

    public void Play(string stateName) => Ensure(() => Object.Play(stateName));

    /// <param name="normalizedTransitionDuration">As a share of the present clip.</param>
    public void CrossFade(string stateName, float normalizedTransitionDuration) =>
        Ensure(() => Object.CrossFade(stateName, normalizedTransitionDuration));

    public void SetTrigger(string stateName) => Ensure(() => Object.SetTrigger(stateName));

    public void ResetTrigger(string stateName) => Ensure(() => Object.ResetTrigger(stateName));

    public float speed { get => Ensure(() => Object.Speed); set => Ensure(() => Object.Speed = value); }

    public bool enabled { get => Ensure(() => Object.Enabled); set => Ensure(() => Object.Enabled = value); }

    /// <summary>
    /// These are the clips themselves, the same ones that GetCurrentAnimatorClipInfo searches.
    /// </summary>
    public AnimationClip[] RuntimeAnimatorController { get => Ensure(() => Object.Clips); set => Ensure(() => Object.Clips = value); }

    public AnimatorState GetCurrentAnimatorStateInfo(int layerIndex) => Ensure(() => OfLayer(layerIndex).State);

    /// <summary>
    /// Finds clips by the name of the current state: with "idle" and "run" in the state "run" it
    /// returns the second alone, and with no match an empty array.
    /// </summary>
    public AnimationClip[] GetCurrentAnimatorClipInfo(int layerIndex) =>
        Ensure(() => Array.FindAll(Object.Clips, clip => clip.Name == OfLayer(layerIndex).State.Name));

    /// <summary>
    /// The only layer is the animator itself, so 0 returns Object and 1 or -1 throws.
    /// </summary>
    Animator OfLayer(int index) => index == 0 ? Object : throw new ArgumentOutOfRangeException(nameof(index), index, null);
}
