using System.Collections;
using System.Numerics;
using Game.Data;
using Game.Fight;
using Quorvel.Core.Tasks;

namespace Game.UI;

/// <summary>The player's own cards and the controls beside them: choose by tap, sweep or hint, then play or pass.</summary>
public sealed class ViewHandMahJong : IL_UIBase
{
    /// <summary>A press that moves further sideways sweeps over the cards.</summary>
    const float SweepThreshold = 20;

    /// <summary>Messages wait until the cards are dealt, but not for ever.</summary>
    const string Dealing = "dealing";
    const float LongestDeal = 10;

    readonly TableEvents eventTable = new();
    readonly HandGroups groups = new();
    HandRow row = null!;
    SceneObject control = null!, noCardTip = null!;
    Button playButton = null!;
    (CardCategory Category, Toggle Chip)[] chips = [];

    CardSet selected, swept;
    CardGroup? play;
    bool isDealt, isAIControll, isSweeping;

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPaiJuInfo Game => Table.paiJuInfo!;
    static IEnumerable<int> Hand => Game.MsgMyMahjongInfo.MJ;
    static bool IsMyTurn => Game.State == GameState.Playing && Game.NowDaPaiPlayerId == LocalPlayerData.id;

    /// <summary>The group to beat. Just after a pass the server may name the pass as what lies there: only the cards count.</summary>
    static CardGroup OnTable
    {
        get
        {
            var category = FightManager.GetCardCategory(Game.CurrentCardCategory);
            var cards = Game.CurrentUsedCards;
            if (category == CardCategory.Pass)
                category = cards.Count == 0 ? CardCategory.None : CardOrder.KindOf(cards);
            return new(category, [.. cards.Select(used =>
                new UsedCard(CardController.Instance.Get(used.Card), CardController.Instance.Get(used.AsCard)))]);
        }
    }

    /// <summary>The first play of a game holds the player's lowest card.</summary>
    static CardSet RequiredCard => Game.LastDaPaiPlayerId == "" && IsMyTurn ? CardsOf([CardOrder.LowestOf(Hand)]) : CardSet.Empty;

    bool IsActing => isDealt && groups.AreKnown && IsMyTurn;

    /// <summary>Before their turn players may choose ahead; on it only while there is something to choose.</summary>
    bool CanChoose => !IsActing || groups.CanPlay;

    protected override void Created()
    {
        base.Created();
        eventTable.Follow(this);
        row = new(SceneObject.Find("MyMahJong")!, OnClickMahJong);
        (control, noCardTip) = (SceneObject.Find("Control")!, SceneObject.Find("NoCardTip")!);
        playButton = SceneObject.Find<Button>("Control/BaseRight/Da")!;
        playButton.OnRefused += () => PWTool.ShowMinTips(ReasonAgainst(selected), canRepeat: false);
        RegistButtonAction("Control/BaseRight/Da", OnClickDa);
        RegistButtonAction("Control/BaseLeft/Pass", OnClickPass);
        RegistButtonAction("Control/BaseLeft/OnlyPass", OnClickPass);
        RegistButtonAction("Control/BaseRight/Tip", OnClickTip);
        RegistButtonAction("Control/BaseLeft/ReSelect", OnClickReSelect);
        RegisterClickTips();
        // Presses go on from the cards to their row, and begin beside them too.
        foreach (var ground in (string[])["MyMahJong", "Ground"])
            FollowSweeps(SceneObject.Find<UITrigger>(ground)!);
        FillEventTable();
        if (Game.State == GameState.Playing)
            OnStartGame(null);
    }

    void FillEventTable()
    {
        eventTable.Add(GameEventType.Ready, _ => row.Clear());
        eventTable.Add(GameEventType.StartGame, OnStartGame);
        eventTable.Add(GameEventType.PlayInitAnimation, _ => StartILRoutine(PlayAnimation()));
        eventTable.Add(GameEventType.RefreshHandMahjong, _ => OnNewHand());
        eventTable.Add(GameEventType.DaPai, _ => OnDapai());
        eventTable.Add(GameEventType.DaPaiClient, _ => OnDapai());
        eventTable.Add(GameEventType.OnMoPaiDaPai, _ => OnMoPaiDaPai());
        eventTable.Add(GameEventType.OnResult, _ => OnDapai());
        eventTable.Add(GameEventType.OnAIStart, _ => SetAuto(true));
        eventTable.Add(GameEventType.OnAIClose, _ => SetAuto(false));
        eventTable.Add(GameEventType.OnAIControl, _ => AutoDapai());
    }

    protected override void EachFrame() => row.Follow(Scene.Current.Time.Delta);

    /// <summary>The cards that stand out from the hand.</summary>
    public CardSet Selected => selected;

    /// <summary>Where in the world these cards are held.</summary>
    public Vector3 PlaceOf(IEnumerable<int> cards) => row.PlaceOf(CardsOf(cards));

    /// <param name="deal">None for a game that has been running already: its cards lie there at once.</param>
    void OnStartGame(object? deal)
    {
        (selected, isDealt) = (CardSet.Empty, deal == null);
        OnStartCardAnalyzer().Begin();
        if (deal == null)
        {
            row.Lay(CardOrder.InHand(Hand, Game.WildCards[0]), Game.WildCards[0]);
            return;
        }
        row.Clear();
        Refresh();
        NetControl.Hold(Dealing, this);
        After(LongestDeal, EndDeal);
    }

    async Task OnStartCardAnalyzer()
    {
        var wildCards = CardSet.All.OfValue(CardController.Instance.Get(Game.WildCards[0]).GetValue());
        if (await groups.Analyze(CardsOf(Hand), wildCards) && !IsDestroyed)
            UpdateSuggestCard();
    }

    IEnumerator PlayAnimation()
    {
        yield return row.Deal(CardOrder.InHand(Hand, Game.WildCards[0]), Game.WildCards[0]);
        EndDeal();
        Table.PlayCardAnimation();
    }

    void EndDeal()
    {
        // First of all: a card that can't be shown must not hold the game back.
        NetControl.LetGo(Dealing);
        CancelTimers();
        isDealt = true;
        row.Lay(CardOrder.InHand(Hand, Game.WildCards[0]), Game.WildCards[0]);
        UpdateSuggestCard();
    }

    void UpdateSuggestCard()
    {
        groups.Choose(CardsOf(Hand), OnTable, RequiredCard);
        if (!CanChoose)
            selected = CardSet.Empty;
        Refresh();
    }

    void OnMoPaiDaPai()
    {
        UpdateSuggestCard();
        // In the next frame, so that the other views have seen the turn begin before it ends.
        After(0, OnCheckIsCanFinish);
    }

    /// <summary>The last group plays itself.</summary>
    void OnCheckIsCanFinish()
    {
        if (IsActing && FindPlay(CardsOf(Hand)) is { } last)
            SendDapai(last);
    }

    void OnDapai()
    {
        selected = CardSet.Empty;
        row.Lay(CardOrder.InHand(Hand, Game.WildCards[0]), Game.WildCards[0]);
        Refresh();
    }

    void OnNewHand()
    {
        OnStartCardAnalyzer().Begin();
        OnDapai();
    }

    void SetAuto(bool isOn)
    {
        isAIControll = isOn;
        Refresh();
    }

    void AutoDapai()
    {
        if (IsActing)
            SendDapai(groups.FindSimplest(OnTable.CardCategory) ?? CardGroup.Pass);
    }

    void OnClickMahJong(CardSet card)
    {
        groups.BeginHints();
        if (!CanChoose)
            return;
        Globle.AudioManager.PlaySound("dianji");
        Select(selected.Contains(card) ? selected.Without(card) : selected.With(card));
    }

    void OnClickReSelect()
    {
        groups.BeginHints();
        Select(CardSet.Empty);
    }

    /// <summary>Proposes one play after the other, and passes when there is none.</summary>
    void OnClickTip()
    {
        if (groups.NextHint(selected) is { } hint)
            Select(hint.Cards);
        else
            OnClickPass();
    }

    void OnClickDa()
    {
        if (play != null)
            SendDapai(play);
    }

    void OnClickPass() => SendDapai(CardGroup.Pass);

    void RegisterClickTips()
    {
        chips = [.. control.Find("Operate")!.GetComponentsBelow<Toggle>(withHidden: true)
            .Select(chip => (Enum.Parse<CardCategory>(chip.Name), chip))];
        foreach (var (category, chip) in chips)
        {
            chip.OnValueChanged.Add(_ =>
            {
                Globle.AudioManager.PlaySound("Menu");
                Select(groups.NextOf(category).Cards);
            });
        }
    }

    void Select(CardSet cards)
    {
        selected = cards;
        Refresh();
    }

    /// <summary>Shows the play on this screen before the server knows of it.</summary>
    void SendDapai(CardGroup group)
    {
        var category = FightManager.GetServerCardCategory(group.CardCategory);
        var cards = group.UsedCards
            .Select(used => new MsgDataMessage.UseCardData { Card = used.Card.ID, AsCard = used.AsCard.ID })
            .ToList();
        Table.OnDaPaiClient(cards, category);
        FightManager.Operate(new PlayerOperateCommandMessage.PlayerDapaiReq_2 { Var = { cards }, Category = category });
        Select(CardSet.Empty);
    }

    /// <summary>The play that these cards make now, all of them together.</summary>
    CardGroup? FindPlay(CardSet cards) => !cards.IsEmpty && cards.Contains(RequiredCard) ? groups.Find(cards, OnTable) : null;

    /// <summary>Why these cards can't be played now.</summary>
    string ReasonAgainst(CardSet cards) =>
        !groups.CanPlay ? "沒有大過上一手的牌"
        : cards.IsEmpty ? "請先選牌"
        : !cards.Contains(RequiredCard) ? "第一手要出手上最小的牌"
        : groups.Find(cards, CardGroup.None) == null ? "這些牌湊不成牌型"
        : "這手牌壓不過上一手";

    /// <summary>Events come in order and know where each press began, however many of them a slow frame holds.</summary>
    void FollowSweeps(UITrigger ground)
    {
        ground.onDrag = (_, pointer) =>
        {
            isSweeping |= MathF.Abs(pointer.Position.X - pointer.PressPosition.X) > SweepThreshold;
            if (isSweeping && CanChoose)
                Sweep(pointer.PressPosition, pointer.Position);
        };
        ground.onEndDrag = (_, _) => EndSweep();
    }

    void Sweep(Vector2 start, Vector2 end)
    {
        var screen = Scene.Current.Screen;
        var found = row.FindBetween(screen.ToWorld(start), screen.ToWorld(end));
        if (found == swept)
            return;
        if (!swept.Contains(found))
            Globle.AudioManager.PlaySound("dianji");
        swept = found;
        Refresh();
    }

    /// <summary>Keeps what was swept; on the player's turn only the best play among it, if there is one.</summary>
    void EndSweep()
    {
        isSweeping = false;
        if (swept.IsEmpty)
            return;
        var meant = IsActing ? FindPlay(swept) ?? groups.FindAmong(swept, OnTable) : null;
        var cards = meant?.Cards ?? swept;
        swept = CardSet.Empty;
        groups.BeginHints();
        Select(cards);
    }

    /// <summary>Shows the cards and the controls as they have to be now.</summary>
    void Refresh()
    {
        var chosen = swept.IsEmpty ? selected : swept;
        play = IsActing ? FindPlay(chosen) : null;
        row.Show(chosen, CanChoose);
        noCardTip.IsActive = !CanChoose;
        control.IsActive = IsActing && !isAIControll;
        if (!control.IsActive)
            return;
        playButton.Interactable = play != null;
        // With nothing to beat the table there is one thing to do, and one button for it.
        foreach (var part in (string[])["Operate", "BaseLeft/ReSelect", "BaseRight"])
            SetActive(control, part, groups.CanPlay);
        SetActive(control, "BaseLeft/Pass", groups.CanPlay && OnTable.CardCategory != CardCategory.None);
        SetActive(control, "BaseLeft/OnlyPass", !groups.CanPlay);
        foreach (var (category, chip) in chips)
        {
            chip.SceneObject.IsActive = groups.Offers(category);
            chip.SetSilently(play?.CardCategory == category);
        }
    }

    static CardSet CardsOf(IEnumerable<int> ids) => CardSet.Of(ids.Select(CardController.Instance.Get));
}
