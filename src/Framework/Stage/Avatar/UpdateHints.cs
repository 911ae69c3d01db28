namespace Quorvel.Stage.Avatar;

/// <summary>Why bones are worked out anew; it says whose neighbours have to follow.</summary>
public enum UpdateHints
{
    UpdatedChange,
    UpdatedTransformChildren,
    ToggledEnable,
}
