namespace Game.Hall;

/// <summary>What the season pass has to know from elsewhere.</summary>
public sealed class FinchReamManager : ManagerBase
{
    /// <summary>The player wants to see the better pass; its screen clears this when it opens.</summary>
    public static bool isUpgrade { get; set; }

    protected internal override void Forget() => isUpgrade = false;
}
