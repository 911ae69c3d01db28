/*
 * Works out the free seats anew from the table's present state, once on creation and again at each
 * of four game events, whose data it ignores.
 */
using Game.Data;
using static Game.Fight.Deal;

namespace Game.Fight;

/// <summary>Shows which seats of a private table are still free, before the first game.</summary>
public sealed class FreeSeats : IL_UIBase
{
    readonly TableEvents eventTable = new();

    static FightManager Table => FightManager.Instance;

    protected override void Created()
    {
        base.Created();
        GameEventType[] changes =
            [GameEventType.PlayerJoinRoom, GameEventType.PlayerOutRoom, GameEventType.StartGame, GameEventType.OnResult];
        foreach (var change in changes)
            eventTable.Add(change, _ => Refresh());
        eventTable.Follow(this);
        Refresh();
    }

    void Refresh()
    {
        // Without paiJuInfo the pattern fails, and the panel is hidden.
        var isWaiting = Table.playType == PlayType.Card && Table.paiJuInfo is { State: not (GameState.Playing or GameState.Settled) };
        SetActive(SceneObject, "FreeSeats", isWaiting);
        if (!isWaiting || Table.localPlayerInfo is not { } room)
            return;
        var missing = 0;
        for (var place = 1; place < Seats; place++)
        {
            // Places count from the own seat, and adding Seats keeps the remainder from going
            // negative: with 4 seats, own Weizhi 3 and another's 0 give (0 - 3 + 4) % 4 = 1, so
            // place 1 is taken.
            var isFree = room.OtherMsgPlayerInfo.All(player => (player.Weizhi - room.MyMsgPlayerInfo.Weizhi + Seats) % Seats != place);
            missing += isFree ? 1 : 0;
            // The count above runs in either mode; the marks need simple mode.
            SetActive(SceneObject, $"FreeSeats/{place}", isFree && Table.IsSimpleMode);
        }
        SetText("RoomCard/Hint", missing == 0
            ? TextLanguage.Choose("人齐了，大家准备好就开局。", "人齊了，大家準備好就開局。")
            : TextLanguage.Choose($"还差{missing}位。把房号告诉朋友，等久了街坊会来凑脚。", $"還差{missing}位。把房號告訴朋友，等久了街坊會來湊腳。"));
    }
}
