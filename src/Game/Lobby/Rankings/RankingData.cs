namespace Game.MainPage;

/// <summary>A board as the server has last sent it, with the player's own place, from 1; below that there is none.</summary>
public sealed record RankingData(int Index, long Var, int Ext1, int Ext2, IReadOnlyList<RankingMessage.MsgRankingEntry> MsgRankingEntry);
