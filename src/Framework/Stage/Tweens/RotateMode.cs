namespace Quorvel.Stage.Core.Tweens;

/// <summary>Whichever is asked for, a turn goes through the angles as they are written.</summary>
public enum RotateMode
{
    Plain,
    Full,
    World,
    Local,
}
