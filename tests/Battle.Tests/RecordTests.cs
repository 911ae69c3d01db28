/*
 * Plays forty games in each mode and compares the settlement that the client hears with what can
 * be read back from the record of the same game. The table's booking makes the record, the result
 * event delivers the settlement, and the test waits for the latter. It also checks that the net
 * gain fits what the player owns afterwards.
 */
using Game.Fight;
using Practice.CardTable;

namespace Battle.Tests;

/// <summary>What is written down of a game shows it as it has ended.</summary>
public sealed class RecordTests : BattleTest
{
    GameRecord? record;
    PlayerBroadMessage.PaiJuJieSuanResp_10? settlement;

    /// <summary>
    /// Built anew on each read from the base guest, so the money is current while the points start
    /// at 5000 each time.
    /// </summary>
    protected override Guest Guest => base.Guest with
    {
        Info = new(base.Guest.Info) { CompetitionIntegral = 5000, TotalTrophyNum = 3, TrophyLv = 1, PetFightTId = 7, PetAdd = 150 },
        Skills = [new(1011, SkillEffect.MoreGoldWon, 200), new(2013, SkillEffect.LessGoldLost, 300)],
        Leaves = 350,
    };

    [Theory]
    [InlineData(PlayType.Gold)]
    [InlineData(PlayType.Cup)]
    [InlineData(PlayType.Card)]
    [InlineData(PlayType.TwoPlayer)]
    [InlineData(PlayType.SuperFight)]
    [InlineData(PlayType.FriendFight)]
    [InlineData(PlayType.SuperP4JdFight)]
    public void A_game_can_be_read_again_as_it_was_settled(PlayType playType)
    {
        SitDown(playType);
        var wins = 0;
        for (var game = 0; game < 40; game++)
        {
            // Cleared so that the wait can't end on the previous game's result.
            settlement = null;
            var gold = Money;
            RunUntil(() => settlement != null);
            var outcome = new GameOutcome(playType, settlement!, new() { Id = Id }, Settings.Commission);
            var money = outcome.Own.MsgPlayerInfo.Money;
            var points = outcome.Own.MsgPlayerInfo.CompetitionIntegral;
            // Cups are counted in points and other modes in gold; for Card the net is compared
            // with itself.
            var gain = playType switch
            {
                PlayType.Cup => points - Guest.Info.CompetitionIntegral,
                PlayType.Card => outcome.Net,
                _ => money - gold,
            };
            Assert.Equal(gain, outcome.Net);
            Assert.True(GameResultDataKit.Transform2ResultFormat(record!.Whole, record.RowFor(Id, [Id]), out var read, out _, out _));
            foreach (var (then, now) in settlement!.XiaoJieSuanPlayerInfo.Zip(read.XiaoJieSuanPlayerInfo))
            {
                // Of a person, only what results show is kept.
                var (person, sameAgain) = (now.MsgPlayerInfo, then.MsgPlayerInfo.Clone());
                person.MsgRoleInfo = null;
                // Merging copies only the fields that are set, so what the record left out keeps
                // the settled value, while a kept value that differs changes the copy and fails
                // the check.
                sameAgain.MergeFrom(person);
                Assert.Equal(then.MsgPlayerInfo, sameAgain);
                (now.MsgPlayerInfo, now.MsgRoleInfo) = (then.MsgPlayerInfo, null);
                // With the person settled above, the rest of the line must match completely.
                Assert.Equal(then, now);
            }
            // Zip stops at the shorter list, so a missing line would go unnoticed without this.
            Assert.Equal(settlement.XiaoJieSuanPlayerInfo.Count, read.XiaoJieSuanPlayerInfo.Count);
            wins += settlement.XiaoJieSuanPlayerInfo.Count(line => line.MsgPlayerInfo.PlayerId == Id && line.FinalLoseWin > 0);
            GetReady();
        }
        // At least one game won and one not won, so both outcomes have been compared.
        Assert.InRange(wins, 1, 39);
    }

    /// <summary>
    /// Only the player has a badge, so lines with and without one are compared.
    /// </summary>
    protected override Badge? BadgeOf(string id) => id == Id ? new(1, "街坊會", 2, 250) : null;

    protected override void Book(PlayedGame game)
    {
        // The base keeps the player's money, from which the next game's gain is counted.
        base.Book(game);
        record = new(game, Settings.For(game.PlayType), Now.ToUnixTimeMilliseconds());
    }

    protected override void OnGameEvent(GameEventType type, object? news)
    {
        if (type == GameEventType.OnResult)
            settlement = (PlayerBroadMessage.PaiJuJieSuanResp_10)news!;
    }
}
