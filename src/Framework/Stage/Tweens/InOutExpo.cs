/*
 * Hands the share of time to the engine's InOutExpo curve.
 */
using Ginkgo;

namespace Quorvel.Stage.Core.Tweens;

public sealed class InOutExpo : IEasing
{
    public float Process(float x) => Easing.InOutExpo.At(x);
}
