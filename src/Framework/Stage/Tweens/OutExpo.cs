/*
 * Hands the share of time to the engine's OutExpo curve.
 */
using Ginkgo;

namespace Quorvel.Stage.Core.Tweens;

public sealed class OutExpo : IEasing
{
    public float Process(float x) => Easing.OutExpo.At(x);
}
