using Game.Data;

namespace Game.Hall;

/// <summary>What unlocking an emoji or a phrase costs.</summary>
/// <param name="WithJewels">Whether jewels make up for missing gold.</param>
public readonly record struct UnlockPrice(long Gold, long Jewels, bool WithJewels = true)
{
    /// <summary>What the player pays, each currency by itself.</summary>
    public IReadOnlyList<Reward> Parts =>
        Gold < 1 ? [Reward.Jewels(Jewels)]
        : WithJewels ? Purse.InGold(Gold, Jewels)
        : [Reward.Gold(Gold)];

    /// <summary>Whether gold alone is too little.</summary>
    public bool TakesJewelsForGold => WithJewels && Purse.TakesJewelsFor(Gold);

    public bool IsGoldEnough => Purse.CanPay(Gold);

    /// <summary>Whether there are jewels for both: those that are paid, and those that stand in for missing gold.</summary>
    public bool AreJewelsEnough => Purse.CanPay(Gold, Jewels);

    public bool IsFree => Gold == 0 && Jewels == 0;

    public void ShowIn(SceneObject row, string path)
    {
        row.SetActive(path, !IsFree);
        var price = this;
        if (!IsFree)
            row.Find(path)!.GetComponentBelow<Price>()!.Show(() => price.Parts);
    }
}
