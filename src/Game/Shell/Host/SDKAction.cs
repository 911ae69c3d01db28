namespace Game;

/// <summary>What a store's own kit answers to.</summary>
public enum SDKAction
{
    Login = 0,
    Logout = 1,
    Pay = 2,
}
