/*
 * Hands the share of time to the engine's OutQuad curve.
 */
using Ginkgo;

namespace Quorvel.Stage.Core.Tweens;

public sealed class OutQuad : IEasing
{
    public float Process(float x) => Easing.OutQuad.At(x);
}
