/*
 * Rebuilds a settlement message from the two halves of a stored game. Transform2ResultFormat
 * creates the messages and lets GetJieSuanPlayerInfos join both halves by player id, with LineOf
 * writing one line for each match. LineOf takes the values after the game, while BeforeGame takes
 * the logged-in player's values from before it. Nothing is kept between calls.
 */
namespace Game.Fight;

/// <summary>Turns a stored game into the settlement that it once had, so that one screen shows both.</summary>
public static class GameResultDataKit
{
    /// <param name="localPlayer">The logged-in player as they were before that game.</param>
    /// <returns>False when the stored game is damaged.</returns>
    public static bool Transform2ResultFormat(
        PlayerMessage.MsgPaiJuAllData RecordData, PlayerMessage.MsgPaiJuData paijuData,
        out PlayerBroadMessage.PaiJuJieSuanResp_10 jiesuanInfo,
        out MsgDataMessage.MsgPaiJuInfo paiJuInfo,
        out PlayerMessage.MsgPlayer localPlayer)
    {
        (jiesuanInfo, paiJuInfo) = (new(), new() { Difen = RecordData.Difen });
        jiesuanInfo.XiaoJieSuanPlayerInfo.AddRange(GetJieSuanPlayerInfos(RecordData, paijuData, out localPlayer));
        // The join drops players without a counterpart, so a shorter list reveals the damage: four
        // stored players of whom three have a head give 3 against 4, hence false. The out values
        // are filled in either case.
        return jiesuanInfo.XiaoJieSuanPlayerInfo.Count == RecordData.MsgPaiJuPlayerAllInfo.Count;
    }

    /// <summary>The lines of the settlement, for as many players as both halves of the record know.</summary>
    /// <param name="local">The logged-in player as they were before that game.</param>
    public static List<MsgDataMessage.MsgJieSuanPlayerInfo> GetJieSuanPlayerInfos(
        PlayerMessage.MsgPaiJuAllData data, PlayerMessage.MsgPaiJuData paijuData, out PlayerMessage.MsgPlayer local)
    {
        // If the logged-in player took no part in the game, this gives an empty MsgPlayer with
        // default values and not null.
        local = data.MsgPaiJuPlayerAllInfo
            .Where(player => player.PlayerId == LocalPlayerData.id)
            .Select(BeforeGame)
            .FirstOrDefault(new PlayerMessage.MsgPlayer());
        // Lines keep the order of the full record. DistinctBy keeps the first head for each id, so
        // that a repeated head cannot double a line: players a and b with heads a, a, b give two
        // lines, not three.
        return [.. data.MsgPaiJuPlayerAllInfo.Join(
            paijuData.MsgPaiJuPlayerInfo.DistinctBy(head => head.PlayerId),
            player => player.PlayerId, head => head.PlayerId, LineOf)];
    }

    /// <summary>
    /// Only Ioc and UseHeadBoxId come from the head; the rest is read from the player's full
    /// record.
    /// </summary>
    static MsgDataMessage.MsgJieSuanPlayerInfo LineOf(PlayerMessage.MsgPaiJuPlayerAllInfo player, PlayerMessage.MsgPaiJuPlayerInfo head)
    {
        // One role object serves both the player info and the line, so a change made through
        // either is seen in both.
        var role = new MsgDataMessage.MsgRoleInfo { Id = player.RoleId };
        return new()
        {
            MsgPlayerInfo = new()
            {
                PlayerId = player.PlayerId,
                PlayerName = player.PlayerName,
                MsgRoleInfo = role,
                Weizhi = player.Weizhi,
                Lv = player.NewLv,
                Ioc = head.Ioc,
                UseHeadBoxId = head.UseHeadBoxId,
                Money = player.NewMoney,
                CompetitionIntegral = player.NewCompetitionIntegral,
                TotalTrophyNum = player.NewTotalTrophyNum,
                TrophyLv = player.NewTrophyLv,
                CreateRoleId = player.RoleId,
                PetAdd = player.PetAdd,
                PetFightTId = player.PetTId,
            },
            MsgRoleInfo = role,
            MJ = { player.MJ },
            LoseWin = player.LoseWin,
            OldLoseWin = player.OldLoseWin,
            FinalLoseWin = player.FinalLoseWin,
            SkillId = { player.ESkillId },
            ItemId = { player.EItemId },
            ItemNum = { player.EItemNum },
            LifeTreeMoney = player.LifeTreeMoney,
            TaxRate = player.AssociationTax,
            PetCoin = player.PetCoinGet,
            PetAdd = player.PetAdd,
            Score = player.Score,
            Mul = player.Mul,
            ConWinCount = player.ConWinCount,
        };
    }

    /// <summary>
    /// The old competition integral goes into Integral here, whereas LineOf puts the new one into
    /// CompetitionIntegral.
    /// </summary>
    static PlayerMessage.MsgPlayer BeforeGame(PlayerMessage.MsgPaiJuPlayerAllInfo player) => new()
    {
        Id = player.PlayerId,
        Money = player.OldMoney,
        Integral = player.OldCompetitionIntegral,
        TrophyLv = player.OldTrophyLv,
        TotalTrophyNum = player.OldTotalTrophyNum,
    };
}
