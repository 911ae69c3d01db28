using System.Collections;
using System.Numerics;
using Game.Data;
using static Game.Fight.Deal;

namespace Game.Fight;

/// <summary>The players round the table: who they are, how many cards they hold, and what each has played last.</summary>
public sealed class ViewPlayerData : IL_UIBase
{
    const string NoCharmKnown = "10000";

    /// <summary>Seconds in which players have to be ready for the next game.</summary>
    const float Patience = 15;

    const float CharmTime = 1.3f;
    const float PortraitWay = 236;
    const float UsualPlace = -45, WinningPlace = -174;

    readonly TableEvents eventTable = new();

    /// <summary>From the own place on, as the turn goes.</summary>
    SeatView[] seats = [];
    PlayedGroups groups = null!;
    (int, Vector2) seenFrom;

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPaiJuInfo Game => Table.paiJuInfo!;
    static MsgDataMessage.MsgPlayerInfo Own => Table.localPlayerInfo!.MyMsgPlayerInfo;
    static IEnumerable<MsgDataMessage.MsgPlayerInfo> Others => Table.localPlayerInfo!.OtherMsgPlayerInfo;
    static int WildCard => Game.WildCards[0];

    /// <summary>Where the cards of the others lie.</summary>
    public IEnumerable<Transform> OtherPiles => seats.Skip(1).Where(seat => seat.Panel.IsActive).Select(seat => seat.Pile!);

    protected override void Created()
    {
        base.Created();
        var (panels, places) = (Transform.Find("Player")!, Transform.Find("Places")!);
        seats = [.. Enumerable.Range(0, Seats).Select(i => new SeatView(panels.GetChild(i).SceneObject, places.GetChild(i).SceneObject))];
        var pets = new SeatPets(this, SeatOf);

        eventTable.Add(GameEventType.PlayerJoinRoom, _ => SetPlayerWeiZi());
        eventTable.AddLeaving(SetPlayerWeiZi);
        eventTable.Add(GameEventType.StartGame, _ => OnStartGame());
        eventTable.Add(GameEventType.PlayInitAnimation, _ =>
        {
            StartILRoutine(ShowMeiLiZhi());
            pets.ShowAll();
        });
        eventTable.Add(GameEventType.OnPetAdd, news =>
        {
            RefreshPlayerData();
            pets.OnPetAdd((PlayerBroadMessage.PetAddChangeNotifyResp_23)news!);
        });
        eventTable.Add(GameEventType.OnPetSkill, news => pets.OnPetSkill((PlayerBroadMessage.DiFenChangeNotifyResp_14)news!));
        eventTable.Add(GameEventType.PlayInitCardAnimation, _ => ShowDealt(1));
        eventTable.Add(GameEventType.DapaiOther, OnDaPaiOther);
        eventTable.Add(GameEventType.OnResult, OnResult);
        eventTable.Add(GameEventType.OnScoreChange, OnScoreChange);
        eventTable.Add(GameEventType.OnGift, _ => RefreshPlayerData());
        eventTable.Add(GameEventType.OnSetSimpleMode, _ => OnSimpleMode());
        eventTable.Add(GameEventType.OnWaitMatchInRoom, _ => HideOthers());
        eventTable.Add(GameEventType.Ready, _ => ShowReady());
        eventTable.Add(GameEventType.OnOtherReady, _ => ShowReady());
        foreach (var seat in seats.Skip(1))
            SetButtonAction(seat.Panel, "Grid/CardCount/PokerBg", () => ShowPlayed(seat));

        groups = new(this, ShowGroup, playerId => SeatOf(playerId)?.Played.Clear());
        var table = Table;
        table.OnGameEvent += groups.OnGameEvent;
        AtEnd(() => table.OnGameEvent -= groups.OnGameEvent);
        eventTable.Follow(this);

        SetPlayerWeiZi();
        OnSimpleMode();
        if (Game.State == GameState.Playing)
            ShowHost();
    }

    /// <summary>The panels stay beside the people whom they name, however the camera moves and the window changes.</summary>
    protected override void LateFrame()
    {
        if (Table.IsSimpleMode || ViewCamera.mCamera is not { } camera)
            return;
        var from = (camera.Transform.WorldVersion, Scene.Current.Screen.Size);
        if (seenFrom == from)
            return;
        seenFrom = from;
        SetUIPosition(camera);
    }

    SeatView? SeatOf(string playerId) => Table.idAndIndex.TryGetValue(playerId, out var number) ? seats[PlaceOf(number)] : null;

    /// <summary>The place at the table, counted from the own one, of a seat number.</summary>
    static int PlaceOf(int number) => (number - Own.Weizhi + Seats) % Seats;

    /// <summary>Everybody takes their seat, with what they have played so far.</summary>
    void SetPlayerWeiZi()
    {
        for (var place = 0; place < Seats; place++)
        {
            seats[place].Number((Own.Weizhi + place) % Seats);
            seats[place].Panel.IsActive = place == 0 || Others.Any(player => PlaceOf(player.Weizhi) == place);
            // Between two games the others still see for whom they wait.
            if (Game.State != GameState.Settled || !seats[place].Panel.IsActive)
                seats[place].ShowReady(null);
            seats[place].ShowHost(false);
        }
        foreach (var seat in seats.Skip(1))
            SetImage(seat.Panel, "Grid/CardCount/PokerBg", HostFurniture.CardBack);
        SetImage(SceneObject, "SimpleTable", HostFurniture.FlatTable);
        RefreshPlayerData();
        ShowHands();
        groups.Restore();
    }

    /// <summary>Shows how many cards the others hold; between two games they have none.</summary>
    void ShowHands()
    {
        // Seat by seat: whoever has taken one since the last game isn't in its record.
        foreach (var seat in seats.Skip(1))
        {
            var cards = Game.State == GameState.Playing
                ? Game.MsgOtherMahjongInfo.FirstOrDefault(hand => SeatOf(hand.PlayerId) == seat)?.MJNum ?? 0
                : 0;
            seat.ShowCards(cards);
            seat.Warn(cards);
        }
    }

    void OnSimpleMode()
    {
        SetActive(SceneObject, "SimpleTable", Table.IsSimpleMode);
        SetActive(SceneObject, "Heat", Table.IsSimpleMode && Table.playType == PlayType.BossFight);
        seenFrom = default;
        if (!Table.IsSimpleMode)
            return;
        foreach (var seat in seats)
            seat.LieFlat();
    }

    void SetUIPosition(Camera camera)
    {
        var places = Table.Transform.Find("Player")!;
        for (var i = 0; i < Seats; i++)
            seats[i].Follow(beside: See(places.GetChild(i), "UI"), cards: See(places.GetChild(i), "Words"));

        Vector2 See(Transform place, string anchor) => camera.ToScreen(place.Find(anchor)!.Position).AsVector2();
    }

    static void ShowPlayed(SeatView seat)
    {
        Globle.AudioManager.PlaySound("Menu");
        ViewPlayerMahJong.showRemove = true;
        ViewPlayerMahJong.playerIndex = int.Parse(seat.Panel.Name);
        ScreenManager.Instance.CreateMenu("UIPlayerMahJong");
    }

    /// <summary>The others have gone, and new ones are sought.</summary>
    void HideOthers()
    {
        foreach (var seat in seats.Skip(1))
            seat.Panel.IsActive = false;
    }

    /// <summary>Between two games at one table: who wants to go on? Those who are ready see how long the others may take.</summary>
    void ShowReady()
    {
        if (Game.State != GameState.Settled)
            return;
        ShowHands();
        seats[0].ShowReady(Own.Ready);
        foreach (var player in Others)
            SeatOf(player.PlayerId)?.ShowReady(Own.Ready ? player.Ready : null, Patience);
    }

    void OnStartGame()
    {
        if (Table.IsSimpleMode)
        {
            var place = (RectTransform)seats[0].Place.Transform;
            place.AnchoredPosition = place.AnchoredPosition with { Y = UsualPlace };
        }
        SetPlayerWeiZi();
        ShowDealt(0);
    }

    /// <summary>Shows how many cards the others have when so much of the deck is dealt.</summary>
    public void ShowDealt(float share)
    {
        foreach (var hand in Game.MsgOtherMahjongInfo)
            SeatOf(hand.PlayerId)?.ShowCards((int)(hand.MJNum * MathF.Min(1, share)));
    }

    void RefreshPlayerData()
    {
        var isCup = Table.playType == PlayType.Cup;
        if (LocalPlayerData.player is { } self)
            seats[0].ShowPlayer(Own, self.Name, self.TotalTrophyNum, $"{self.Glamour}", isCup);
        foreach (var player in Others)
        {
            var charm = Table.playType == PlayType.BossFight ? NoCharmKnown : $"{player.Glamour}";
            SeatOf(player.PlayerId)?.ShowPlayer(player, player.PlayerName, player.TotalTrophyNum, charm, isCup);
            if (Table.playType == PlayType.BossFight)
                SeatOf(player.PlayerId)?.ShowLife(player.PlayerName, player.Money, DataManager.Instance.MatchingRoomTable[1].bossInitMoney);
        }
    }

    /// <summary>Points out each player's charm while the cards are dealt, then the host of the table.</summary>
    IEnumerator ShowMeiLiZhi()
    {
        foreach (var seat in seats)
            seat.ShowCharm();
        yield return Wait.Seconds(CharmTime);
        ShowHost();
    }

    void ShowHost()
    {
        var host = Table.playType == PlayType.BossFight ? Others.FirstOrDefault()?.PlayerId ?? "" : Game.HostPlayerId;
        SeatOf(host)?.ShowHost(true);
    }

    /// <summary>Cards come from the hand of whoever plays them; a pass is a mark.</summary>
    void ShowGroup(string playerId, IReadOnlyList<MsgDataMessage.UseCardData> cards, CardCategory category, bool isNew)
    {
        if (SeatOf(playerId) is not { } seat)
            return;
        if (!isNew)
        {
            seat.Played.Show(cards, category, WildCard);
        }
        else if (seat.Pile is { } pile)
        {
            seat.Played.Play(cards, category, WildCard, pile.Position, isOpen: false);
        }
        else
        {
            seat.Played.Play(cards, category, WildCard,
                GetComponent<UI.ViewHandMahJong>()!.PlaceOf(cards.Select(used => used.Card)), isOpen: true);
        }
    }

    /// <summary>At the flat table a picture at the seat tells whose skill it was.</summary>
    void OnScoreChange(object? news)
    {
        if (!Table.IsSimpleMode || news is not PlayerBroadMessage.DiFenChangeNotifyResp_14 change)
            return;
        foreach (var (playerId, skills) in ViewSkillEffect.CardsOf(change, withPets: true))
            StartILRoutine(ShowSkills(playerId, skills));
    }

    IEnumerator ShowSkills(string playerId, List<int> skills)
    {
        foreach (var skill in skills)
        {
            SeatOf(playerId)?.ShowSkill(skill);
            yield return Wait.Seconds(1);
        }
    }

    void OnDaPaiOther(object? news)
    {
        if (news is not PlayerBroadMessage.PlayerDapaiResp_6 play)
            return;
        if (Game.MsgOtherMahjongInfo.FirstOrDefault(hand => hand.PlayerId == play.PlayerId) is not { } rest
            || SeatOf(play.PlayerId) is not { } seat)
        {
            return;
        }
        seat.ShowCards(rest.MJNum);
        if (seat.Warn(rest.MJNum))
            Globle.AudioManager.PlaySound("warning");
    }

    void OnResult(object? news)
    {
        RefreshPlayerData();
        foreach (var seat in seats)
            seat.ShowHost(false);
        if (news is not PlayerBroadMessage.PaiJuJieSuanResp_10 result)
            return;
        var own = result.XiaoJieSuanPlayerInfo.FirstOrDefault(line => line.MsgPlayerInfo.PlayerId == Own.PlayerId);
        StartILRoutine(CreateHuEffect(isWin: own != null && GameOutcome.HasWon(own)));
    }

    /// <summary>Greets the end of a game with the player's portrait, glad or sorry.</summary>
    IEnumerator CreateHuEffect(bool isWin)
    {
        yield return Wait.Seconds(1);
        Globle.AudioManager.PlaySound("Hu");
        if (AssetManage.Instance.LoadSceneObject("HuNew", Transform.Find("Moment")) is not { } picture)
            yield break;
        SetTextLanguage(picture);
        // Everybody's feelings go on behind it.
        Transform.Find("Feelings")!.SiblingIndex = Transform.Find("Moment")!.SiblingIndex;
        ClearTable(isWin);

        var portrait = picture.Find<Image>("Icon")!;
        portrait.ShowOrHide(Hall.Portraits.AfterGame(Hall.PlayerKit.LookOfOwn($"{LocalPlayerData.player?.MsgRole?.Id}"), isWin));
        picture.SetActive("Light", isWin);
        picture.Find<Animator>("Effect")!.Play(isWin ? "start4" : "start5");

        var icon = picture.Find<RectTransform>("Icon")!;
        var place = icon.AnchoredPosition;
        icon.AnchoredPosition = place - new Vector2(PortraitWay, 0);
        icon.AnchoredMoveTo(place, .5f);

        yield return Wait.Seconds(1.5f);
        picture.GetComponent<CanvasGroup>()!.FadeTo(0, 1);
        yield return Wait.Seconds(2);
        picture.Destroy();
    }

    /// <summary>Makes room for the picture. Below it lies what the winner has played last.</summary>
    void ClearTable(bool isWin)
    {
        SetActive(SceneObject, "Text", false);
        foreach (var seat in seats.Skip(isWin ? 1 : 0))
            seat.Played.Clear();
        if (!Table.IsSimpleMode)
            return;
        var place = (RectTransform)seats[0].Place.Transform;
        place.AnchoredMoveTo(place.AnchoredPosition with { Y = WinningPlace }, .3f);
    }
}
