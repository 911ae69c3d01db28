using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>Lets a figure's hands and feet stay where they are pinned, whatever its clip does with them.</summary>
public sealed class IKControllerHost : Component
{
    static readonly (IKGoal Goal, string Upper, string Lower, string End)[] limbs =
    [
        (IKGoal.LeftFoot, "Bip001 L Thigh", "Bip001 L Calf", "Bip001 L Foot"),
        (IKGoal.RightFoot, "Bip001 R Thigh", "Bip001 R Calf", "Bip001 R Foot"),
        (IKGoal.LeftHand, "Bip001 L UpperArm", "Bip001 L Forearm", "Bip001 L Hand"),
        (IKGoal.RightHand, "Bip001 R UpperArm", "Bip001 R Forearm", "Bip001 R Hand"),
    ];

    /// <summary>Of two that pin the same hand, the later one holds it.</summary>
    public IKController[] controllers = [];

    protected override void LateFrame()
    {
        foreach (var controller in controllers)
        {
            if (controller is { target: { IsDestroyed: false } target, IsDestroyed: false })
                Pin(controller, target);
        }
    }

    void Pin(IKController controller, Transform target)
    {
        foreach (var (goal, upper, lower, end) in limbs)
        {
            if (!controller.IsEnable(goal) || Transform.FindDescendant(end) is not { } last)
                continue;
            var turn = Quaternion.Slerp(last.Rotation, target.Rotation, controller.weight);
            TwoBones.Reach(Transform.FindDescendant(upper)!, Transform.FindDescendant(lower)!, last, Vector3.Lerp(last.Position, target.Position, controller.weight));
            last.Rotation = turn;
        }
    }
}
