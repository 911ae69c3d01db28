using System.Collections;
using System.Numerics;
using static Game.Fight.Deal;

namespace Game.Fight;

/// <summary>
/// Opens each game, with a picture, the dealing, and the signals on which everybody else begins;
/// then keeps the cards that lie on the table.
/// </summary>
public sealed class ViewDeskMahJong : GameMonoBase
{
    const float PictureTime = 1.5f;
    const float BannerTime = 1.2f;

    /// <summary>How long the dealt cards stay after the signal: until hands have taken them up.</summary>
    const float Rest = TableGuest.TakeTime;

    PlayedGroups groups = null!;
    LaidCards[] laid = [];
    string lastOtherPlayerId = "";

    static FightManager Table => FightManager.Instance;

    protected override void Started()
    {
        base.Started();
        laid = [.. Enumerable.Range(0, Seats).Select(seat =>
            new LaidCards(Transform.Find($"Player/{seat}/Remove")!, Transform.Find($"Player/{seat}/Shade")!))];
        groups = new(this, ShowGroup, playerId => LaidBy(playerId)?.Clear());
        Table.OnGameEvent += groups.OnGameEvent;
        eventTable.Add(GameEventType.StartGame, _ => OnStartGame());
        eventTable.AddLeaving(ClearFreeSeats);
        groups.Restore();
    }

    protected override void Destroyed()
    {
        Table.OnGameEvent -= groups.OnGameEvent;
        base.Destroyed();
    }

    void OnStartGame()
    {
        Guard.Run(MahJongDesktopFactor.Instance.UpdateMahJongDesktop);
        StartILRoutine(PlayAnimation());
    }

    IEnumerator PlayAnimation()
    {
        yield return ShowKaiJuLogo();
        var isForTwo = Table.playType.SeatsFaceEachOther;
        var dealing = Table.IsSimpleMode ? Show(isForTwo ? "chudadifapai_shuangren" : "chudadifapai") : new SceneObject("Deal", Transform);
        if (dealing != null)
        {
            if (!Table.IsSimpleMode)
                dealing.AddComponent<DealtCards>();
            var length = dealing.GetComponentBelow<Animator>()?.State.Length ?? DealtCards.Time;
            Globle.AudioManager.PlaySound("fapai", length);
            yield return Wait.Seconds(length);
            After(Rest, dealing.Destroy);
        }
        Table.PlayAnimation();
        Table.PlayTakeCardAnimation();
    }

    /// <summary>Says that the game begins. Players for two are shown to each other, unless they have just met.</summary>
    IEnumerator ShowKaiJuLogo()
    {
        Globle.AudioManager.PlaySound("kaiju");
        var (picture, time) = ("kaiju", PictureTime);
        // Some servers deal before they have told who has sat down.
        if (Table.playType.SeatsFaceEachOther && Table.localPlayerInfo!.OtherMsgPlayerInfo is [{ PlayerId: var opponent }, ..])
        {
            if (opponent == lastOtherPlayerId)
                yield break;
            lastOtherPlayerId = opponent;
            (picture, time) = ("UIVS", BannerTime);
        }
        if (Show(picture) is not { } shown)
            yield break;
        yield return Wait.Seconds(time);
        shown.Destroy();
    }

    /// <summary>Shows a template over the table. One that is missing is no reason to keep the game waiting.</summary>
    static SceneObject? Show(string template)
    {
        var shown = AssetManage.Instance.LoadSceneObject(template, UIRoot.Instance.LV1);
        if (shown == null)
            Log.Error($"the game opens without \"{template}\"");
        else
            IL_UIBase.SetTextLanguage(shown);
        return shown;
    }

    /// <summary>Whoever leaves takes their last cards along.</summary>
    void ClearFreeSeats()
    {
        foreach (var seat in Enumerable.Range(0, Seats).Except(Table.idAndIndex.Values))
            laid[seat].Clear();
    }

    LaidCards? LaidBy(string playerId) => Table.idAndIndex.TryGetValue(playerId, out var seat) ? laid[seat] : null;

    /// <summary>The player's cards fly at once; others first carry them to the table.</summary>
    void ShowGroup(string playerId, IReadOnlyList<MsgDataMessage.UseCardData> cards, CardCategory category, bool isNew)
    {
        var group = cards.Count == 0 ? [] : CardOrder.OnTable(cards, category);
        var wildCard = Table.paiJuInfo!.WildCards[0];
        if (ViewPlayer.Instance.Find(playerId) is { } guest)
            LaidBy(playerId)?.Lay(group, wildCard, () => guest.PlayingHand, isNew ? TableGuest.PlayTime : 0);
        else
            LaidBy(playerId)?.Lay(group, wildCard, () => PlaceInHand(group), 0);
    }

    /// <summary>Where the player has held these cards, as near to the eyes as makes them as large as they were there.</summary>
    static Vector3 PlaceInHand(IEnumerable<MsgDataMessage.UseCardData> cards)
    {
        const float Distance = .35f;
        var seen = Scene.Current.Screen.FromWorld(
            FightUIControler.Instance.GetComponent<UI.ViewHandMahJong>()!.PlaceOf(cards.Select(used => used.Card)));
        return ViewCamera.mCamera?.ToWorld(seen, Distance) ?? default;
    }
}
