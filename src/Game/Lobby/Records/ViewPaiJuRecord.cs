using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>The last games of the player, in a window of their own or on the player's card. A press opens the result of one.</summary>
public sealed class ViewPaiJuRecord : PopWindowBase
{
    const int GamesShown = 10;

    /// <summary>Where the list stands on the player's card; this is seen from the layer on which both are.</summary>
    const string PageOfCard = "ViewPersionSystem/UIPersionSystem(Clone)/Panel/Page/BattleRecord";

    /// <summary>How far the sheet lies within the window; on the card it fills the page.</summary>
    static readonly (float Side, float Top, float Bottom) sheet = (96, 92, 24);

    /// <summary>Where players stand: four, two against each other, two pairs. The last number is the place of "VS" in the row.</summary>
    static readonly float[] four = [0, 168, 336, 504], two = [84, 420, 514], pairs = [0, 156, 360, 516, 520];

    /// <summary>Whether the list stands on the player's card, where their own head leads nowhere.</summary>
    bool m_PersonSelfHeadImgUnClick;

    protected override bool IsHandAction => true;

    /// <param name="isFullScreen">Opens a window; without it the list goes onto the page of the player's card.</param>
    public static void OpenPaiJuRecord(bool isFullScreen)
    {
        if (ScreenManager.Instance.CreateMenu<ViewPaiJuRecord>(UIPath.UI_PaiJuRecord) is not { } records)
            return;
        if (isFullScreen)
            records.InitMask();
        else
            records.MoveOntoCard();
    }

    public override void OnBackKey()
    {
        if (m_PersonSelfHeadImgUnClick)
            Container.Transform.Parent!.SceneObject.GetComponentAbove<IWindow>()?.OnBackKey();
        else
            base.OnBackKey();
    }

    protected override void Created()
    {
        base.Created();
        SetActive(SceneObject, "Panel/List", false);
        Receive<PlayerMessage.GetPaiJuLogResp_1401>(InitData);
        var request = new PlayerMessage.GetPaiJuLogReq_1401 { Page = 1, PageSize = GamesShown };
        Pending.Send<PlayerMessage.GetPaiJuLogResp_1401>(request).EvenIfLate().Ended += end =>
        {
            if (end == PendingEnd.Answer || !this.IsAlive())
                return;
            SetActive(SceneObject, "Panel/Wait", false);
            PWTool.ShowMinTips("暫時看不到戰績，請稍後再試", canRepeat: true);
        };
    }

    void MoveOntoCard()
    {
        m_PersonSelfHeadImgUnClick = true;
        AutoPopWindow = false;
        foreach (var part in (string[])["Scene", "Shade", "Close", "Title", "Sheet"])
            SetActive(SceneObject, $"Panel/{part}", false);
        if (Container.Transform.Parent!.SceneObject.Find(PageOfCard) is not { } page)
            return;
        var place = (RectTransform)Container.Transform;
        place.SetParent(page.Transform);
        place.Fill(-sheet.Side, -sheet.Top, -sheet.Side, -sheet.Bottom);
    }

    void InitData(PlayerMessage.GetPaiJuLogResp_1401 answer)
    {
        SetActive(SceneObject, "Panel/Wait", false);
        SetActive(SceneObject, "Panel/List", true);
        var games = answer.MsgPaiJuData.Take(GamesShown).ToList();
        SceneObject.Find<UIScrollControl>("Panel/List")!.Open(games.Count, (index, cell) => Show(cell, games[index]));
    }

    void Show(SceneObject cell, PlayerMessage.MsgPaiJuData game)
    {
        var mode = (PlayType)game.PlayType;
        var own = game.MsgPaiJuPlayerInfo.FirstOrDefault(player => player.PlayerId == LocalPlayerData.id);
        cell.SetImage("Title", own?.FinalLoseWin > 0 ? "Record_Win" : "Record_Lose");
        cell.SetText("Mode/Name", new GameModel(mode, 1, "").Name);
        cell.SetText("Time", AgeOf(game.EndTime));
        ShowPlayers(cell, game, mode);
        if (own != null)
        {
            GameAmount.Show(cell, "Value", own.NewTotalTrophyNum - own.OldTotalTrophyNum, isOnPaper: true);
            cell.SetText("CupLv", $"{TrophyCup.Show(cell.Find("CupKinra")!, own.NewTotalTrophyNum)?.lv}");
        }
        cell.OnPress("", () => GetPaiJuAllData(game, cell.GetComponent<Button>()));
    }

    void ShowPlayers(SceneObject cell, PlayerMessage.MsgPaiJuData game, PlayType mode)
    {
        var players = game.MsgPaiJuPlayerInfo;
        var places = players.Count == 2 ? two : mode is PlayType.FriendFight or PlayType.UnionWar ? pairs : four;
        var rows = Rows.Fill(cell.Find("Root")!, players.Take(four.Length), (player, row) =>
        {
            PlayerRow.Show(row, player.PlayerId, player.PlayerName, player.Ioc, player.RoleId, player.UseHeadBoxId);
            var isOwn = player.PlayerId == LocalPlayerData.id;
            row.SetTextColor("Name", Color.Parse(isOwn ? "#8A5A12" : "#2B211B"));
            GameAmount.Show(row, "Value", GameAmount.Net(mode, player.FinalLoseWin, game.AssociationTax), isOnPaper: true);
            row.Find<Button>("Head")!.Enabled = !isOwn || !m_PersonSelfHeadImgUnClick;
        });
        foreach (var (place, row) in rows.Index())
            ((RectTransform)row.Transform).AnchoredPosition = new(places[place], 0);
        cell.SetActive("VS", places != four);
        if (places != four)
            ((RectTransform)cell.Find("VS")!.Transform).AnchoredPosition = new(places[^1], 0);
    }

    /// <summary>Fetches a whole game, and opens its result if the list is still there by then.</summary>
    void GetPaiJuAllData(PlayerMessage.MsgPaiJuData row, Button? cell)
    {
        if (row.PaiJuId == "")
            return;
        PlayerMessage.MsgPaiJuAllData? game = null;
        Pending.Send<PlayerMessage.GetPaiJuAllInfoResp_1402>(new PlayerMessage.GetPaiJuAllInfoReq_1402 { PaiJuId = row.PaiJuId }, answer =>
        {
            game = answer.MsgPaiJuAllData;
            return answer.PaiJuId == "" || answer.PaiJuId == row.PaiJuId;
        }, cell).EvenIfLate().Ended += end =>
        {
            if (end == PendingEnd.Answer && game != null && SceneObject.IsShown)
                ViewResultNew.ShowFightResultInfo(game, row);
        };
    }

    static string AgeOf(long end) => ServerTimeManager.Since(end) switch
    {
        { TotalHours: < 1 } age => TextLanguage.Choose($"{(int)age.TotalMinutes}分钟前", $"{(int)age.TotalMinutes}分鐘前"),
        { TotalHours: <= 24 } age => TextLanguage.Choose($"{(int)age.TotalHours}小时前", $"{(int)age.TotalHours}小時前"),
        _ => Tool.GetDate(end).ToString("yyyy/MM/dd\nHH:mm:ss"),
    };
}
