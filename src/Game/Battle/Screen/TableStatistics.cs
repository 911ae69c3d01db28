/*
 * Sends events to SDKMessager when the local player enters a table, when a game starts and when it
 * ends. Entry events go out once per player, remembered by a stored flag. Start and end events
 * share the match time and game type held in PaiJuLogInforManager, so NoteEnd relies on the type
 * that NoteGame has set.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.Fight;

/// <summary>Tells the host's statistics who comes to the card table, and which games begin there.</summary>
static class TableStatistics
{
    static FightManager Table => FightManager.Instance;

    /// <summary>Each player's first game of all, and the first of some modes.</summary>
    public static void NoteEntry()
    {
        NoteFirst(SDKEventType.first_enter_game, $"{SDKEventType.first_enter_game}_{LocalPlayerData.id}");
        var first = Table.playType switch
        {
            PlayType.Gold => SDKEventType.first_4player_game,
            PlayType.DiFen => SDKEventType.first_4player_chicken,
            PlayType.TwoPlayer => SDKEventType.first_2player_game,
            _ => null,
        };
        if (first != null)
            NoteFirst(first, first + LocalPlayerData.id);
    }

    public static void NoteGame()
    {
        // Later play types leave the earlier gameType in place. This runs before the check for
        // opponents, so NoteEnd has the type even if no start event goes out.
        if (Table.playType <= PlayType.SuperP4JdFight)
            PaiJuLogInforManager.gameType = $"{Table.playType}";
        var room = Table.localPlayerInfo!;
        if (room.OtherMsgPlayerInfo.Count == 0)
            return;
        // The own player comes last here, but first in NoteEnd. Names and levels follow the same
        // order and match by index.
        var players = room.OtherMsgPlayerInfo.Append(room.MyMsgPlayerInfo).ToList();
        SDKMessager.GameEvent("GAME_START", new JObject
        {
            ["GAME_START_MATCH_TIME"] = PaiJuLogInforManager.matchTime,
            ["GAME_START_TYPE"] = PaiJuLogInforManager.gameType,
            ["GAME_START_PLAYER_NAME"] = JsonConvert.SerializeObject(players.Select(player => player.PlayerName)),
            ["GAME_START_PLAYER_LEVEL"] = JsonConvert.SerializeObject(players.Select(player => player.Lv)),
            ["GAME_START_TRIGGER"] = "",
            ["GAME_START_RESOURCE_AMOUNT"] = "",
        });
    }

    public static void NoteEnd(GameOutcome outcome)
    {
        var players = outcome.Others.Prepend(outcome.Own).Select(line => line.MsgPlayerInfo).ToList();
        SDKMessager.GameEvent(SDKEventType.GAME_END, new JObject
        {
            ["GAME_END_MATCH_TIME"] = PaiJuLogInforManager.matchTime,
            ["GAME_END_TYPE"] = PaiJuLogInforManager.gameType,
            ["GAME_END_PLAYER_NAME"] = JsonConvert.SerializeObject(players.Select(player => player.PlayerName)),
            ["GAME_END_PLAYER_LEVEL"] = JsonConvert.SerializeObject(players.Select(player => player.Lv)),
            ["GAME_END_IS_WIN"] = $"{outcome.IsWinner}",
            ["GAME_END_TRIGGER"] = "",
            ["GAME_END_RESOURCE_AMOUNT"] = "",
            ["GAME_END_DURATION"] = "",
            ["GAME_END_RESOURCE_CHANGE"] = "",
        });
    }

    /// <summary>
    /// The key holds event and player id, so each account counts by itself; another key format
    /// would report known players again.
    /// </summary>
    static void NoteFirst(string name, string key)
    {
        if (Preferences.Player.Has(key))
            return;
        // Sent before the flag is set, so an exception here leaves the event to be tried again.
        SDKMessager.GameEvent(name);
        Preferences.Player.Set(key, 1);
    }
}
