/*
 * In each late frame, bends the limbs whose hand or foot is pinned, blending by weight from the
 * pose the bones have at that moment. For each goal HolderOf picks a controller, then
 * TwoBones.Reach gets the limb's three bones, found by name, and the blended place. A limb without
 * a holder or an end bone is left as it is.
 */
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

    /// <summary>Of two that pin the same hand, the later one alone holds it.</summary>
    public IKController[] controllers = [];

    protected override void LateFrame()
    {
        foreach (var (goal, upper, lower, end) in limbs)
        {
            if (HolderOf(goal) is not { target: { } target, weight: var weight } || Transform.FindDescendant(end) is not { } last)
                continue;
            // Worked out before Reach moves the limb, so the blend starts from the untouched pose.
            var turn = Quaternion.Slerp(last.Rotation, target.Rotation, weight);
            TwoBones.Reach(
                Transform.FindDescendant(upper)!, Transform.FindDescendant(lower)!, last,
                Vector3.Lerp(last.Position, target.Position, weight));
            last.Rotation = turn;
        }
    }

    IKController? HolderOf(IKGoal goal)
    {
        // Backwards, so the last usable entry wins; a destroyed one or one without a live target
        // is passed over.
        for (var place = controllers.Length - 1; place >= 0; place--)
        {
            if (controllers[place] is { IsDestroyed: false, target.IsDestroyed: false } controller && controller.IsEnable(goal))
                return controller;
        }
        return null;
    }
}
