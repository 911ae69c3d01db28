namespace Game.Data;

/// <summary>What new guests enter to say who has brought them.</summary>
public static class InvitationCode
{
    public const int Length = 6;
}
