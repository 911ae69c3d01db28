namespace Game;

/// <summary>What an answer of the host is about.</summary>
public enum SDKMsgType
{
    Login,
    LoginError,
    Logout,
    Quit,
    Pay,
    Bind,
    Rate,
    Share,
    ShareImage,
    GameNotifi,
    GameEvent,
    Copy,
    SDKCapture,
    LogEvent,
    SetUserProperty,
    ActivityWeb,
    AskCollectIdfaPermission,
    GetIdfaStatus,
}
