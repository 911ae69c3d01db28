namespace Game.Data;

/// <summary>What pets cost. The game's buttons and the server both ask here, so that nobody pays anything but what was shown.</summary>
public static class PetPrice
{
    /// <summary>Minutes at the full price of a jewel; each later one costs half.</summary>
    const int DearMinutes = 30;

    const int GoldForExperience = 10;

    /// <summary>Beads for the next level; what the pet has learned makes it cheaper.</summary>
    public static long Beads(PetLevelData level, long exp) => Math.Max(0, level.petCoin - exp);

    public static long Gold(PetLevelData level, long exp) => Math.Max(0, level.money - exp / GoldForExperience);

    /// <param name="fish">The thing that pays in place of gold, or 0.</param>
    public static IReadOnlyList<Reward> OfLevel(PetLevelData level, long exp, int fish) =>
        [Reward.Jade(Beads(level, exp)), fish == 0 ? Reward.Gold(Gold(level, exp)) : Reward.Item(fish)];

    /// <summary>Jewels that make an egg ripe at once.</summary>
    /// <param name="leftTime">In milliseconds.</param>
    public static int OfHurry(long leftTime)
    {
        var minutes = (int)((Math.Max(0, leftTime) + TimeSpan.MillisecondsPerMinute - 1) / TimeSpan.MillisecondsPerMinute);
        return minutes <= DearMinutes ? minutes : DearMinutes + (minutes - DearMinutes + 1) / 2;
    }

    /// <summary>What a call takes when it isn't free: flutes if there are enough, else all in jewels.</summary>
    /// <param name="held">Tells how many of a thing the player has.</param>
    public static Reward OfCall(PetSettingData settings, PetCall call, Func<int, long> held)
    {
        var count = CountOf(call);
        return call is PetCall.OneForGold or PetCall.TenForGold ? Reward.Gold((long)settings.petRecruitCostMoney * count)
            : held(settings.petRecruitItemId) >= count ? Reward.Item(settings.petRecruitItemId, count)
            : Reward.Jewels(NumberList.Read(settings.petRecruitCost)[(int)call]);
    }

    /// <summary>How many pets answer.</summary>
    public static int CountOf(PetCall call) => call switch
    {
        PetCall.Look => 0,
        PetCall.Ten or PetCall.TenForGold => 10,
        _ => 1,
    };
}
