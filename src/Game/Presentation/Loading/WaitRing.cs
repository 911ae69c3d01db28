using System.Numerics;

namespace Game;

/// <summary>Turns a ring of eight leaves by one leaf at a time, for as long as something is under way.</summary>
public sealed class WaitRing : Component
{
    const float StepTime = .09f;

    protected override void Started() => Every(StepTime, () => Transform.Rotate(new Vector3(0, 0, -45)));
}
