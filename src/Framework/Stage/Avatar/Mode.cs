namespace Quorvel.Stage.Avatar;

/// <summary>Shows a slider at one of its ends, or where it stands.</summary>
public enum Mode
{
    Min,
    View,
    Max,
}
