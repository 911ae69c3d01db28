using Game.Data;

namespace Game.Fight;

/// <summary>What a game has cost the old master: in his results it stands where other games show cup, pet and opponents.</summary>
sealed class ChallengedRow(SceneObject row)
{
    const float UntilHit = .7f, Fall = .6f;

    static readonly RoomRuleData rules = DataManager.Instance.MatchingRoomTable[1];

    public void Show(GameOutcome outcome)
    {
        var line = outcome.Others[0];
        var (damage, left) = (outcome.Net, line.MsgPlayerInfo.Money);
        row.IsActive = true;
        row.SetImage("Figure", $"{(outcome.IsWinner ? "Lost" : "Won")}_{rules.bossRole}");
        row.SetText("Life/Name", rules.bossName);
        row.SetText("Life/Damage", damage > 0 ? $"-{damage}" : "");
        row.SetText("Life/CardCount", ViewResultNew.Cards(line.Score));
        ViewResultNew.ShowTimes(row, "Life/Tag", line.Mul);
        var bar = row.Find<LifeBar>("Life/Bar")!;
        ShowLife(left + damage);
        bar.After(UntilHit, () => ShowLife(left));

        void ShowLife(long life)
        {
            bar.Show(life, rules.bossInitMoney, Fall);
            row.SetText("Life/Percent", LifeBar.PercentOf(life, rules.bossInitMoney));
        }
    }
}
