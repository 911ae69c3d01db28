using Game.Data;

namespace Game.Fight;

/// <summary>What a game has cost the old master: in his results it stands where other games show cup, pet and opponents.</summary>
sealed class ChallengedRow(SceneObject row)
{
    const float UntilHit = .7f, Fall = .6f;

    static RoomRuleData Rules => DataManager.Instance.MatchingRoomTable[RoomRuleData.Played];

    public void Show(GameOutcome outcome)
    {
        // Some servers settle the player's line alone.
        var (damage, line) = (Math.Max(0, outcome.Net), outcome.Others.FirstOrDefault());
        row.IsActive = true;
        row.SetImage("Figure", $"{(outcome.IsWinner ? "Lost" : "Won")}_{Rules.bossRole}");
        row.SetText("Life/Name", Rules.bossName);
        row.SetText("Life/Damage", damage > 0 ? $"-{damage}" : "");
        row.SetText("Life/CardCount", ViewResultNew.Cards(line?.Score ?? 0));
        ViewResultNew.ShowTimes(row, "Life/Tag", line?.Mul ?? 0);
        foreach (var part in (string[])["Bar", "Percent"])
            row.SetActive($"Life/{part}", line != null);
        if (line == null)
            return;
        var (bar, left) = (row.Find<LifeBar>("Life/Bar")!, line.MsgPlayerInfo.Money);
        ShowLife(left + damage);
        bar.After(UntilHit, () => ShowLife(left));

        void ShowLife(long life)
        {
            bar.Show(life, Rules.bossInitMoney, Fall);
            row.SetText("Life/Percent", LifeBar.PercentOf(life, Rules.bossInitMoney));
        }
    }
}
