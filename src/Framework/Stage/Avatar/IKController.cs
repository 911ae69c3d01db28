using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>Pins some hands and feet to one place.</summary>
public sealed class IKController : Component
{
    public bool enabledIK = true;
    /// <summary>Where they are pinned, and how they are turned there.</summary>
    public Transform? target;
    /// <summary>The share of the way from the clip's own pose to the target.</summary>
    public float weight = 1;
    public bool leftHand, rightHand, leftFoot, rightFoot;

    public bool IsEnable(IKGoal goal) => enabledIK && goal switch
    {
        IKGoal.LeftFoot => leftFoot,
        IKGoal.RightFoot => rightFoot,
        IKGoal.LeftHand => leftHand,
        IKGoal.RightHand => rightHand,
        _ => throw new ArgumentException("unknown goal"),
    };
}
