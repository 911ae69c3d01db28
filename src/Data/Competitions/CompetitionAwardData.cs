namespace Game.Data;

/// <summary>The prize for a range of places in the competition.</summary>
public sealed class CompetitionAwardData
{
    [Key] public int minIndex;
    public int maxIndex;
    /// <summary>The mail that brings the prize.</summary>
    [Row(typeof(MailData))] public int mailId;
}
