/*
 * Hands the share of time to the engine's OutElastic curve.
 */
using Ginkgo;

namespace Quorvel.Stage.Core.Tweens;

public sealed class OutElastic : IEasing
{
    public float Process(float x) => Easing.OutElastic.At(x);
}
