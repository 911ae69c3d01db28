namespace Game.Data;

/// <summary>The packets that lie in the talk.</summary>
public static class PacketType
{
    public const int Plain = 1;

    /// <summary>Its name shines in the lobby.</summary>
    public const int Golden = 2;
}
