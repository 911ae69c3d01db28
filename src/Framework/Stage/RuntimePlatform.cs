namespace Quorvel.Stage.Core;

/// <summary>The systems that the game's servers and files tell apart.</summary>
public enum RuntimePlatform
{
    WindowsPlayer,
    Android,
    IPhonePlayer,
}
