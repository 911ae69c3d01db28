/*
 * Answers a player's requests about their kept games: a page of the list, one game in full, and
 * the opponents who stand out. Listen registers the handlers, which share one archive and ask it
 * by the id of the session's player. At login it also corrects the player's win counters, which a
 * flag in their Honours limits to a single time.
 */
using Game.Data;
using Game.Fight;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.CardTable;

/// <summary>Lets players look back at their games.</summary>
sealed class PlayedGames : IFeature
{
    const int LongestPage = 50;

    public void Listen(HallLoop hall)
    {
        var archive = hall.Accounts.Games;
        hall.LoggedIn += session => PutWarsApart(archive, session.Player!);

        hall.On<PlayerMessage.GetPaiJuLogReq_1401>((session, request) =>
        {
            // Pages count from 1; a lower number gets the first page.
            var page = Math.Max(1, request.Page);
            var size = Math.Clamp(request.PageSize, 1, LongestPage);
            var games = archive.Of(session.Player!.Id);
            // The offset is computed as a long and capped, as a huge page number would overflow an
            // int: page 100,000,000 of size 50 gives 4,999,999,950, so int.MaxValue is skipped.
            session.Send(new PlayerMessage.GetPaiJuLogResp_1401
            {
                MsgPaiJuData = { games.Skip((int)Math.Min(int.MaxValue, (page - 1L) * size)).Take(size) },
            });
        });

        hall.On<PlayerMessage.GetPaiJuAllInfoReq_1402>((session, request) =>
        {
            if (archive.Find(session.Player!.Id, request.PaiJuId) is { } game)
                session.Send(new PlayerMessage.GetPaiJuAllInfoResp_1402 { PaiJuId = request.PaiJuId, MsgPaiJuAllData = game });
            else
                session.Refuse(Texts.NotPossible);
        });

        hall.On<PlayerMessage.GetExtremelyPaiJuInfoReq_1403>((session, _) => session.Send(Compare(archive, session.Player!)));
    }

    /// <summary>Of wars that are no longer kept nobody knows how they ended.</summary>
    static void PutWarsApart(GameArchive archive, Player player)
    {
        var honours = player.State<Honours>();
        if (honours.HasWarsApart)
            return;
        var won = archive.Of(player.Id).Count(game => (PlayType)game.PlayType == PlayType.UnionWar
            && game.MsgPaiJuPlayerInfo.First(info => info.PlayerId == player.Id).FinalLoseWin > 0);
        // Moves wins without changing their sum: 10 and 0 with 3 wars won become 7 and 3. The flag
        // must be set along with this, or the next login would move them again.
        player.Record.WinJuNumTwo -= won;
        player.Record.WinJuNumTwoVsTwo += won;
        honours.HasWarsApart = true;
    }

    /// <summary>Names who has won most gold from a player, and who has lost most to them.</summary>
    static PlayerMessage.GetExtremelyPaiJuInfoResp_1403 Compare(GameArchive archive, Player player)
    {
        // Gold is seen from the player's side, so a positive sum means that the opponent has lost
        // to them.
        var opponents = archive.Of(player.Id).Where(game => ((PlayType)game.PlayType).IsForGold)
            .SelectMany(game => Exchanges(game, player.Id)).GroupBy(exchange => exchange.Opponent.PlayerId)
            .Select(games => new PlayerMessage.MsgPaiJuExtremelyPlayerInfo
            {
                PlayerName = games.First().Opponent.PlayerName,
                Ioc = games.First().Opponent.Ioc,
                UseHeadBoxId = games.First().Opponent.UseHeadBoxId,
                FinalLoseWin = games.Sum(exchange => exchange.Gold),
            }).ToList();
        // An opponent whose sum is zero is neither; without a candidate the field stays null.
        return new()
        {
            Strong = opponents.Where(opponent => opponent.FinalLoseWin < 0).MinBy(opponent => opponent.FinalLoseWin),
            Weak = opponents.Where(opponent => opponent.FinalLoseWin > 0).MaxBy(opponent => opponent.FinalLoseWin),
        };
    }

    /// <summary>
    /// What a game has brought a player from each other:
    /// the winner has it from all, a loser pays the winner only, pairs share it.
    /// </summary>
    static IEnumerable<(PlayerMessage.MsgPaiJuPlayerInfo Opponent, long Gold)> Exchanges(PlayerMessage.MsgPaiJuData game, string player)
    {
        var own = game.MsgPaiJuPlayerInfo.First(info => info.PlayerId == player);
        // Of pairs the own one comes first.
        if ((PlayType)game.PlayType == PlayType.UnionWar)
            return game.MsgPaiJuPlayerInfo.Skip(2).Select(opponent => (opponent, own.LoseWin / 2));
        var others = game.MsgPaiJuPlayerInfo.Where(info => info != own);
        // The winner gains what each loser lost, so a loser at -200 counts as 200. For a loser
        // only the winner is returned, with the whole of the loser's own result.
        return game.HuPlayerId == player
            ? others.Select(loser => (loser, -loser.FinalLoseWin))
            : others.Where(other => other.PlayerId == game.HuPlayerId).Select(other => (other, own.LoseWin));
    }
}
