namespace Game.Data;

/// <summary>What members are told when something becomes of one of them: rows of <see cref="NoticeData"/>.</summary>
public static class AssociationNotice
{
    public const int Joined = 1013, Left = 1014, Appointed = 1015;
}
