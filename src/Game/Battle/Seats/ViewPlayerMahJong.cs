using static Game.Fight.Deal;

namespace Game.Fight;

/// <summary>Shows all groups that a player has played in this game.</summary>
public sealed class ViewPlayerMahJong : IL_UIWindow
{
    /// <summary>From the next player on, as the turn goes.</summary>
    static readonly string[] relations = ["下家", "對家", "上家"];

    /// <summary>The seat of the player whose groups are shown.</summary>
    public static int playerIndex { get; set; }

    /// <summary>Whether the groups are shown, and not only whose place it is.</summary>
    public static bool showRemove { get; set; }

    static MsgDataMessage.MsgPaiJuInfo Game => FightManager.Instance.paiJuInfo!;

    protected override void Started()
    {
        base.Started();
        FightManager.Instance.OnGameEvent += OnGameEvent;
        AtEnd(() => FightManager.Instance.OnGameEvent -= OnGameEvent);
        var place = (playerIndex - Game.MsgMyMahjongInfo.WeiZhi + Seats) % Seats;
        SetText("Panel/Title/Text", place == 0 ? "自己出牌" : Tool.GetFont(relations[place - 1] + (showRemove ? "出牌" : "擺牌")));
        var history = place == 0
            ? Game.MsgMyMahjongInfo.DaPaiHistory
            : Game.MsgOtherMahjongInfo.FirstOrDefault(hand => hand.WeiZhi == playerIndex)?.DaPaiHistory;
        var groups = showRemove && history != null ? history.Where(group => group.UseCardData.Count > 0).ToList() : [];
        SetActive(SceneObject, "Panel/Nothing", groups.Count == 0);
        groups.ForEach(Add);
    }

    /// <summary>Nobody should miss their turn over it.</summary>
    void OnGameEvent(GameEventType type, object? news)
    {
        if (type is GameEventType.OnMoPaiDaPai or GameEventType.OnResult)
            Close();
    }

    void Add(MsgDataMessage.CardsGroup group)
    {
        var pattern = SceneObject.Find("Panel/Grid/Item")!;
        var cell = pattern.Clone(pattern.Transform.Parent);
        var cards = CardOrder.OnTable(group.UseCardData, CardOrder.KindOf(group.UseCardData));
        foreach (var slot in cell.Transform.Children)
        {
            var place = slot.SiblingIndex;
            slot.SceneObject.IsActive = place < cards.Count;
            if (place < cards.Count)
            {
                var image = slot.SceneObject.GetComponent<Image>()!;
                image.Show(CardFaces.OnTable(cards[place].Card, cards[place].AsCard, isAlone: cards.Count == 1, Game.WildCards[0]));
            }
        }
        cell.IsActive = true;
    }
}
