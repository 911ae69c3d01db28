namespace Quorvel.Stage.Core;

/// <summary>The kinds of system that the program runs on. To servers and formats, every desktop is this one.</summary>
public enum RuntimePlatform
{
    WindowsPlayer,
}
