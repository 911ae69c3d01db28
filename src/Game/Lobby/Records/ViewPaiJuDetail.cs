/*
 * Asks the server for the full record of one finished game and lays it out in a popup: the
 * winner's groups, the remaining hands, the local player's figures and the skills used. Open
 * creates the window and hands it the entry from the list and the game's id, which Started sends
 * off. The answer passes to InitData, which sorts the players into winner, others and own, and
 * gives each part to its own Show method. The list entry is read again only in ShowPerson, because
 * heads come from there and the rest from the answer.
 */
using System.Numerics;
using Game.Data;
using Game.Fight;
using static Game.Fight.Deal;

namespace Game.Hall;

/// <summary>One game card by card: how the winner went out, what the others were left with, and what it has brought the player.</summary>
public sealed class ViewPaiJuDetail : PopWindowBase
{
    /// <summary>Where cards of a group and groups stand, before the strip shrinks until it fits.</summary>
    const float CardWidth = 78, CardStep = 42, GroupGap = 26, RoomForGroups = 1040;

    /// <summary>The words for the player, and for the others in the order of their turns.</summary>
    static readonly string[] relations = ["我", "下", "對", "上"];

    /// <summary>The names of groups by category. The table of hands has the server's own numbers.</summary>
    static readonly string[] shortGroups = ["單張", "對子", "三條", "順子", "同花", "葫蘆", "鐵支", "同花順"];

    /// <summary>The game as the list of games shows it: only there stand the heads.</summary>
    PlayerMessage.MsgPaiJuData selectPaiJuInfo = new();

    /// <summary>
    /// Empty means that no game was chosen, and Started then asks for nothing.
    /// </summary>
    string _paijuId = "";

    public static void Open(PlayerMessage.MsgPaiJuData game)
    {
        if (ScreenManager.Instance.CreateMenu<ViewPaiJuDetail>(UIPath.UI_PaiJuDetail) is not { } detail)
            return;
        detail.selectPaiJuInfo = game;
        detail.SetPaiJuId(game.PaiJuId);
    }

    /// <summary>Says which game to show; to be called before the window starts.</summary>
    public void SetPaiJuId(string id) => _paijuId = id;

    protected override void Created()
    {
        base.Created();
        // The content stays hidden until InitData has something to put in it.
        SetActive(SceneObject, "Panel/PaiJuInfo", false);
    }

    protected override void Started()
    {
        base.Started();
        if (_paijuId == "")
            return;
        // Shared by the two callbacks below: the first stores the record here, the second reads it
        // when the request has ended.
        PlayerMessage.MsgPaiJuAllData? game = null;
        Pending.Send<PlayerMessage.GetPaiJuAllInfoResp_1402>(new PlayerMessage.GetPaiJuAllInfoReq_1402 { PaiJuId = _paijuId }, answer =>
        {
            game = answer.MsgPaiJuAllData;
            // Tells whether the answer belongs to this request. An answer without an id is
            // accepted too; one with another game's id is not.
            return answer.PaiJuId == "" || answer.PaiJuId == _paijuId;
        }).EvenIfLate().Ended += end =>
        {
            // The request may end after the player has closed the window, and then there is
            // nothing left to fill in.
            if (!this.IsAlive())
                return;
            SetActive(SceneObject, "Panel/Wait", false);
            // An answer that brings no record is treated like a failed request and leads to the
            // hint.
            if (end == PendingEnd.Answer && game != null)
                InitData(game);
            else
                PWTool.ShowMinTips("暫時看不到牌譜，請稍後再試", canRepeat: true);
        };
    }

    void InitData(PlayerMessage.MsgPaiJuAllData game)
    {
        SetActive(SceneObject, "Panel/PaiJuInfo", true);
        SetText("Panel/PaiJuInfo/Time", Tool.GetDate(game.EndTime).ToString("yyyy年MM月dd日 HH:mm:ss"));
        var players = game.MsgPaiJuPlayerAllInfo;
        // Null if the local player wasn't in this game. RelationOf then counts from seat 0, and
        // ShowOwn is left out.
        var own = players.FirstOrDefault(player => player.PlayerId == LocalPlayerData.id);
        // Some servers name no winner.
        var winner = players.FirstOrDefault(player => player.PlayerId == game.HuPlayerId)
            ?? players.FirstOrDefault(player => player.MJ.Count == 0);
        SetActive(SceneObject, "Panel/PaiJuInfo/Winner", winner != null);
        SetActive(SceneObject, "Panel/PaiJuInfo/Miss", winner == null);
        if (winner != null)
            ShowWinner(winner);
        // There is room for three. The player's own result stands beside them.
        var losers = players.Where(player => player != (winner ?? own)).OrderByDescending(player => RelationOf(player, own, players.Count));
        // Relations run downwards, so the rows read 上, 對, 下, and the player comes last if someone
        // else has won. With four seats and the player on seat 3, seat 0 gives (0 - 3 + 4) % 4 =
        // 1, the next in turn. In a game of two the other is given 2, whatever the seats say.
        Rows.Fill(SceneObject.Find("Panel/PaiJuInfo/OtherPlayer")!, losers, (player, row) =>
            ShowLoser(row, player, game, RelationOf(player, own, players.Count)));
        if (own != null)
            ShowOwn(own, game);
        ShowSkills(game, winner);
    }

    /// <summary>0 for the player, then from seat to seat.</summary>
    static int RelationOf(PlayerMessage.MsgPaiJuPlayerAllInfo player, PlayerMessage.MsgPaiJuPlayerAllInfo? own, int count) =>
        player == own ? 0 : count == 2 ? 2 : (player.Weizhi - (own?.Weizhi ?? 0) + Seats) % Seats;

    void ShowPerson(SceneObject row, PlayerMessage.MsgPaiJuPlayerAllInfo player)
    {
        // Matched by id. A player missing from the list entry is shown with an empty picture and
        // head box 0.
        var listed = selectPaiJuInfo.MsgPaiJuPlayerInfo.FirstOrDefault(other => other.PlayerId == player.PlayerId);
        PlayerRow.Show(row, player.PlayerId, player.PlayerName, listed?.Ioc ?? "", player.RoleId, listed?.UseHeadBoxId ?? 0);
    }

    // ---- The winner

    void ShowWinner(PlayerMessage.MsgPaiJuPlayerAllInfo winner)
    {
        ShowPerson(SceneObject.Find("Panel/PaiJuInfo/Winner")!, winner);
        var strip = SceneObject.Find("Panel/PaiJuInfo/PaiXing")!;
        // The left edge of the next group. The callback below moves it on, so the groups must be
        // filled in from left to right.
        var x = 0f;
        var groups = Rows.Fill(strip, winner.MsgPaiGroupInfo.Select(FacesOf).Where(faces => faces.Count > 0), (faces, cell) =>
        {
            // The first card counts in full and each further one by its step: five cards take 78 +
            // 4 * 42 = 246, so the next group starts 246 + 26 = 272 further on.
            var width = CardWidth + CardStep * (faces.Count - 1);
            var place = (RectTransform)cell.Transform;
            (place.SizeDelta, place.AnchoredPosition) = (new(width, place.SizeDelta.Y), new(x, 0));
            x += width + GroupGap;
            ShowGroup(cell, faces);
        });
        if (groups.Count > 0)
        {
            // Has to follow the filling, since ShowGroup gives every cell the plain look first.
            groups[^1].SetActive("Last", true);
            groups[^1].SetTextColor("Kind", Color.Parse("#F2CB7C"));
        }
        // The gap after the last group doesn't count. Four groups of five end at 4 * 246 + 3 * 26
        // = 1062 and shrink to 1040 / 1062, about 0.98; three take 790 and keep their size. The
        // inner Max keeps the divisor positive when there are no groups and x is still 0.
        strip.Transform.LocalScale = new Vector3(Math.Min(1, RoomForGroups / Math.Max(1, x - GroupGap)));
    }

    /// <summary>Of three or four equal cards a group may name only the one.</summary>
    public static IReadOnlyList<int> FacesOf(PlayerMessage.MsgPaiGroupInfo group)
    {
        const int Four = 2;
        // Listed cards take precedence. Otherwise Var is repeated, so a Var of 7 becomes four 7s
        // for type 2 and three for other types. With neither, the result is empty and ShowWinner
        // drops the group.
        return group.Vars.Count > 0 || group.Var == 0 ? group.Vars : [.. Enumerable.Repeat(group.Var, group.Type == Four ? 4 : 3)];
    }

    static void ShowGroup(SceneObject cell, IReadOnlyList<int> faces)
    {
        var category = CardFaces.KindOf(faces);
        // Keeps the face beside the card it counts as: the order on the table needs both, while
        // the picture is drawn from the face.
        var used = faces.Select(face => new MsgDataMessage.UseCardData { Card = face, AsCard = CardFaces.CardOf(face) });
        var cards = CardOrder.OnTable(used, category);
        ShowCards(cell.Find("Cards")!, cards.Select(card => card.Card), CardStep);
        cell.SetActive("Last", false);
        cell.SetTextColor("Kind", Color.Parse("#B9C4B6"));
        // Categories count from 1, so 1 gives 單張 and 8 gives 同花順. A number outside that range
        // leaves the label empty instead of failing.
        cell.SetText("Kind", shortGroups.ElementAtOrDefault((int)category - 1) ?? "");
    }

    static string NameOf(int kind) => DataManager.Instance.HisTypeTable.GetValueOrDefault(kind)?.desc ?? "";

    static void ShowCards(SceneObject row, IEnumerable<int> faces, float step)
    {
        var cards = Rows.Fill(row, faces, (face, card) => card.SetImage("", $"poker_{face}"));
        // Each card stands one step right of the one before, starting at 0. A step smaller than a
        // card makes them overlap.
        foreach (var (place, card) in cards.Index())
            ((RectTransform)card.Transform).AnchoredPosition = new(place * step, 0);
    }

    // ---- The others

    void ShowLoser(SceneObject row, PlayerMessage.MsgPaiJuPlayerAllInfo player, PlayerMessage.MsgPaiJuAllData game, int relation)
    {
        const float MostStep = 40, RoomForCards = 380;
        ShowPerson(row, player);
        // The relation is used as an index, so it must stay within the four words.
        row.SetText("Pos/Value", relations[relation]);
        GameAmount.Show(row, "Number", ResultOf(player, game), isOnPaper: false);
        // Marks a player as broke only in modes played for gold, and only if this game was a loss
        // that left them at or below the limit of the table.
        row.SetActive("PoChan",
            ((PlayType)game.PlayType).IsForGold && player.LoseWin < 0
            && player.NewMoney <= DataManager.Instance.PlayerCommonData.brokeMoney);
        row.SetActive("Tag", player.Mul > 0);
        row.SetText("Tag/Text", $"×{player.Mul}");
        // Up to ten cards keep the full step of 40. Thirteen have 380 / 12, about 31.7, so that
        // the last still starts within the room. Max avoids dividing by zero for a single card.
        ShowCards(row.Find("Cards")!, CardOrder.InHand(player.MJ, wildCard: 0),
            Math.Min(MostStep, RoomForCards / Math.Max(1, player.MJ.Count - 1)));
    }

    /// <summary>What the game has brought a player; in the cup that is the change of points.</summary>
    static long ResultOf(PlayerMessage.MsgPaiJuPlayerAllInfo player, PlayerMessage.MsgPaiJuAllData game) =>
        (PlayType)game.PlayType == PlayType.Cup
            ? player.NewCompetitionIntegral - player.OldCompetitionIntegral
            : GameAmount.Net((PlayType)game.PlayType, player.FinalLoseWin, player.AssociationTax);

    // ---- The player

    void ShowOwn(PlayerMessage.MsgPaiJuPlayerAllInfo own, PlayerMessage.MsgPaiJuAllData game)
    {
        var mode = (PlayType)game.PlayType;
        var score = SceneObject.Find("Panel/PaiJuInfo/Score")!;
        GameAmount.Show(score, "Value", ResultOf(own, game), isOnPaper: false);
        score.SetText("TotelNumber", mode == PlayType.Cup ? "當前積分：" : "當前金幣：");
        // The balance has to be of the same kind as the result above it: points in the cup, money
        // elsewhere.
        score.SetText("TotelNumber/Value", Tool.NumberToUint(mode == PlayType.Cup ? own.NewCompetitionIntegral : own.NewMoney));
        Rows.Fill(SceneObject.Find("Panel/PaiJuInfo/Facts")!, FactsOf(own, game), (fact, row) =>
        {
            row.SetText("Name", fact.Name);
            row.SetText("Number", fact.Number);
        });
    }

    static IEnumerable<(string Name, string Number)> FactsOf(PlayerMessage.MsgPaiJuPlayerAllInfo own, PlayerMessage.MsgPaiJuAllData game)
    {
        var mode = (PlayType)game.PlayType;
        var begin = FightKit.GetEndPoint(mode);
        yield return ("底分", $"{begin}");
        // The cast comes before the division, so that a stake of 150 on a base of 100 counts as
        // raised by 1.5 and not by 1.
        yield return ("技能倍數", $"{GameOutcome.SkillFactor(own.OldLoseWin, own.LoseWin, raised: (decimal)game.Difen / begin):0.##}");
        // Fees are listed only for a player who has won something, and not in a boss fight.
        if (own.FinalLoseWin > 0 && mode != PlayType.BossFight)
        {
            // Rates are kept in hundredths of a percent: 500 is shown as 5%. The tax below follows
            // the same scale with one decimal, so 250 becomes -2.5%.
            if (DataManager.Instance.MatchingRoomTable[1].matchingCommission is var commission and > 0)
                yield return ("房費", $"{commission / 100}%");
            if (own.AssociationTax > 0)
                yield return ("公會稅率", $"-{own.AssociationTax / 100m:0.0}%");
        }
        // Kinds that the table doesn't know are passed over, as they would have no name to show.
        foreach (var kind in game.MsgHisNum.Where(kind => DataManager.Instance.HisTypeTable.ContainsKey(kind.HisType)))
            yield return (NameOf(kind.HisType), $"{kind.HisNume}");
    }

    void ShowSkills(PlayerMessage.MsgPaiJuAllData game, PlayerMessage.MsgPaiJuPlayerAllInfo? winner)
    {
        const int OfRole = 1, OfCard = 2;
        // Ids and levels are paired by position, and what one list has beyond the other is
        // dropped. Skills missing from the table fall out with those of other result types.
        var skills = game.MsgPaiJuPlayerAllInfo.SelectMany(player => player.ESkillId.Zip(player.ESkillLv))
            .Where(skill => DataManager.Instance.SkillTable.GetValueOrDefault(skill.First)?.ResultType is OfRole or OfCard)
            .Select(skill => (Type: ItemType.DATA_JSON_TYPE_SKILLDATA, Id: skill.First, Level: $"LV{skill.Second}"));
        // Only other servers let players use things at the table.
        var things = game.MsgPaiJuPlayerAllInfo.SelectMany(player => player.EItemId).Where(DataManager.Instance.ItemTable.ContainsKey)
            .Select(thing => (Type: ItemType.DATA_JSON_TYPE_ITEM, Id: thing, Level: ""));
        var panel = SceneObject.Find("Panel/PaiJuInfo/JiNeng")!;
        // Looks at the lists before they are filtered, and also at the winner's PetAdd. The panel
        // with its detail button can therefore be open although no cell is filled.
        panel.IsActive = game.MsgPaiJuPlayerAllInfo.Any(player =>
            player.ESkillId.Count + player.EItemId.Count > 0 || player == winner && player.PetAdd != 0);
        Rows.Fill(panel.Find("Root")!, skills.Concat(things), (used, cell) =>
        {
            cell.SetImage("Icon", ItemKit.TranslateItemData(used.Type, used.Id, 0, 0, 0)?.m_Icon ?? "");
            cell.SetText("Lv", used.Level);
            cell.SetButtonAction("", () => ViewItemData.ShowItemDetail(used.Type, used.Id, 0, isShowUse: false));
        });
        RegistButtonAction("Panel/PaiJuInfo/JiNeng/Detail", () =>
            AssetManage.Instance.LoadSceneObject("UIResultSkillDetail")?.GetComponent<ViewResultSkillDetail>()?.ShowPanel(game));
    }
}
