namespace Game.Fight;

/// <summary>Tells what becomes of a room that a player has opened.</summary>
public sealed class ViewRoomClose : IL_UIWindow;
