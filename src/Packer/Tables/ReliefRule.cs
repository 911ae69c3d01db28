/*
 * Compares each row of the player settings with each room, and yields a fault for each pair that
 * breaks the rule. It stays silent when either table is missing.
 */
using Game.Data;

namespace Packer.Tables;

/// <summary>Whoever is too poor for a game gets relief, and relief is enough for a game.</summary>
static class ReliefRule
{
    public static IEnumerable<Fault> Check(IReadOnlyList<Table> tables)
    {
        var settings = tables.FirstOrDefault(table => table.Type == typeof(PlayerCommongData));
        var rooms = tables.FirstOrDefault(table => table.Type == typeof(RoomRuleData));
        if (settings is null || rooms is null)
            yield break;

        // With brokeMoney 1000 and reliefMoney 3000, a room whose minMoney is 1000 passes. A
        // reliefMoney of 999, or a room with another minMoney, gives a fault.
        foreach (var row in settings.Rows)
            foreach (var room in rooms.Rows.Select(room => (RoomRuleData)room.Record))
                if (row.Record is PlayerCommongData player && !(player.brokeMoney == room.minMoney && room.minMoney <= player.reliefMoney))
                {
                    yield return settings.Fault(row.Cells.GetValueOrDefault(nameof(player.brokeMoney)),
                        $"brokeMoney {player.brokeMoney} must be the minMoney {room.minMoney} of room {room.type}, and reliefMoney {player.reliefMoney} must not be below it");
                }
    }
}
