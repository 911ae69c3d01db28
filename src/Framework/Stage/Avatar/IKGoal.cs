namespace Quorvel.Stage.Avatar;

/// <summary>What can be pinned to a place.</summary>
public enum IKGoal
{
    LeftFoot,
    RightFoot,
    LeftHand,
    RightHand,
}
