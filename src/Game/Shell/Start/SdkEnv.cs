namespace Game;

/// <summary>Which servers the host wants.</summary>
public enum SdkEnv
{
    DEBUG_ENV = 0,
    RELEASE_ENV = 1,
    DEVELOP_ENV = 2,
}
