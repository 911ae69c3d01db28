namespace Game.Data;

/// <summary>What officers answer to those who want to join their association.</summary>
public static class ApplicantAnswer
{
    public const int Refuse = 0, Accept = 1, RefuseAll = 2;
}
