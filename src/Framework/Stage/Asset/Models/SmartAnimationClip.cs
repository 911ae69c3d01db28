/*
 * Wraps an animation clip as a handle and adds no members to those inherited.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(AnimationClip))]
public sealed class SmartAnimationClip(AnimationClip @object, Dispatcher dispatcher) : SmartObject<AnimationClip>(@object, dispatcher);
