namespace Game;

/// <summary>How talkative the host wants the program to be.</summary>
public enum SdkMode
{
    Null = 0,
    SDK_MODE_RELEASE = 1,
    SDK_MODE_DEBUG = 2,
}
