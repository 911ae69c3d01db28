using System.Numerics;

namespace Game.Fight;

/// <summary>Shows which cards nobody has played yet, to those who have bought the right to see it.</summary>
sealed class CardCounter
{
    /// <summary>From the window's upper right corner: the panel leaves free the right neighbour's portrait.</summary>
    static readonly Vector2 besidePortrait = new(-150, -76);

    /// <summary>
    /// From the middle of the window's right edge: in space the neighbour's face and name are above it,
    /// what they play beside it, and the button that lays cards below.
    /// </summary>
    static readonly Vector2 belowFace = new(-10, 52);

    readonly SceneObject button, panel;
    readonly SceneObject[] cards;

    public CardCounter(SceneObject button, SceneObject panel)
    {
        (this.button, this.panel) = (button, panel);
        cards = [.. Enumerable.Range(0, Card.Count).Select(card => panel.Find($"Pokers/{card % Card.Ranks}/Type/{card / Card.Ranks}")!)];
    }

    static MsgDataMessage.MsgPaiJuInfo Game => FightManager.Instance.paiJuInfo!;

    static TimeSpan TimeLeft => TimeSpan.FromMilliseconds(Game.MsgMyMahjongInfo.CounterEndTime - ServerTimeManager.GetServerUnixTime());

    /// <summary>Goes where the present view of the table has room.</summary>
    public void Place()
    {
        var place = (RectTransform)panel.Transform;
        var (height, way) = FightManager.Instance.IsSimpleMode ? (1, besidePortrait) : (.5f, belowFace);
        place.AnchorMin = place.AnchorMax = new(1, height);
        place.AnchoredPosition = way;
    }

    public void Toggle()
    {
        panel.IsActive = !panel.IsActive;
        ShowTime();
    }

    public void Open() => button.IsActive = TimeLeft > TimeSpan.Zero;

    public void Close() => button.IsActive = panel.IsActive = false;

    /// <summary>Begins with what has been played already: nothing, unless the player comes back to a game.</summary>
    public void Begin()
    {
        foreach (var card in cards)
            card.IsActive = true;
        var histories = Game.MsgOtherMahjongInfo.SelectMany(hand => hand.DaPaiHistory).Concat(Game.MsgMyMahjongInfo.DaPaiHistory);
        Take(histories.SelectMany(group => group.UseCardData));
    }

    /// <summary>Takes played cards off for the rest of the game, also if whoever has played them leaves the table.</summary>
    public void Take(IEnumerable<MsgDataMessage.UseCardData> play)
    {
        foreach (var used in play)
            cards.ElementAtOrDefault(used.Card - 1)?.IsActive = false;
    }

    /// <summary>Tells the days and hours that the right still lasts; the last hour counts as a whole one.</summary>
    void ShowTime()
    {
        var left = TimeLeft;
        var days = left.Days > 0 ? $"{left.Days}天" : "";
        var hours = left.Hours > 0 ? $"{left.Hours}{Tool.GetFont("小時")}" : left.Days < 1 ? Tool.GetFont("1小時") : "";
        panel.SetText("Time", $"{Tool.GetFont("剩餘時間：")}{days}{hours}");
    }
}
