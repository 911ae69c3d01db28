using Game.Fight;

namespace Game.Hall;

/// <summary>How records write what a game has brought, or taken.</summary>
static class GameAmount
{
    public static string InWords(long amount) => amount switch
    {
        0 => "0",
        > 0 => $"+{Tool.NumberToUint(amount)}",
        _ => $"-{Tool.NumberToUint(-amount)}",
    };

    /// <summary>Shows the amount in the colour of a gain or a loss.</summary>
    public static void Show(SceneObject row, string path, long amount, bool isOnPaper)
    {
        row.SetText(path, InWords(amount));
        row.SetTextColor(path, Color.Parse((isOnPaper, amount) switch
        {
            (_, 0) => isOnPaper ? "#6A584A" : "#D9CDB2",
            (true, > 0) => "#8A5A12",
            (true, _) => "#1D6C80",
            (false, > 0) => "#FFD866",
            _ => "#8DDEEB",
        }));
    }

    /// <summary>What of a result reaches the purse.</summary>
    /// <param name="tax">The share of the winner's association, in ten-thousandths.</param>
    public static long Net(PlayType mode, long amount, int tax) =>
        GameOutcome.NetOf(mode, amount, DataManager.Instance.MatchingRoomTable[1].matchingCommission, tax);
}
