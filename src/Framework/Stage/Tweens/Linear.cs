/*
 * Hands the share of time to the engine's Linear curve.
 */
using Ginkgo;

namespace Quorvel.Stage.Core.Tweens;

public sealed class Linear : IEasing
{
    public float Process(float x) => Easing.Linear.At(x);
}
