namespace Game.Data;

/// <summary>What a server can close in the lobby. Cards of its menu and ways to play have their numbers beside them.</summary>
public static class LobbyModule
{
    public const int ChatRoom = 30;
}
