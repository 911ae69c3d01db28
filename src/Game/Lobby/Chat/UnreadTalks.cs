using System.Diagnostics.CodeAnalysis;
using Game.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>Knows who has written to the player alone without being read yet. How far each talk is read stays on the device.</summary>
public static class UnreadTalks
{
    /// <summary>Stands for all with whom no talk has been opened since.</summary>
    const string Everybody = "";

    /// <summary>
    /// The server's time is only guessed here, to much less than this.
    /// A line that is dated later comes from a clock that was ahead.
    /// </summary>
    const long LongestGuess = TimeSpan.MillisecondsPerMinute;

    /// <summary>When each of those who haven't been read has written last.</summary>
    static readonly Dictionary<string, long> waiting = [];
    static Dictionary<string, long>? readUpTo;

    public static bool HaveAny => waiting.Keys.Any(IsListened);

    /// <summary>Whether a friend has written.</summary>
    public static bool HaveFriends => waiting.Keys.Any(id => FriendManager.GetFriendType(id) == RelationType.Followed);

    static string Key => $"ReadTalks_{LocalPlayerData.id}";

    public static bool Has(string playerId) => waiting.ContainsKey(playerId);

    /// <summary>From the first history on this device knows what is news, even if nobody has written yet.</summary>
    [MemberNotNull(nameof(readUpTo))]
    public static void Begin()
    {
        if (readUpTo != null)
            return;
        // What was said before this device knew the player is no news.
        readUpTo = Load() ?? new() { [Everybody] = Math.Max(0, Now - 1000) };
        // Until the clock has caught up, nothing would be news.
        foreach (var (playerId, _) in readUpTo.Where(mark => IsToCome(mark.Value)).ToList())
            readUpTo[playerId] = Now;
        Save();
    }

    /// <summary>Takes a line that has just come, or is part of the history.</summary>
    public static void Note(ChatMessage.MsgChatContent line)
    {
        if (line.ChannelType != TalkChannel.Private || ChatRow.IsOwn(line))
            return;
        Begin();
        if (line.FromTime > readUpTo.GetValueOrDefault(line.FromPlayerId, readUpTo[Everybody]) && !IsToCome(line.FromTime))
            waiting[line.FromPlayerId] = Math.Max(line.FromTime, waiting.GetValueOrDefault(line.FromPlayerId));
    }

    /// <summary>The player sees the talk with somebody.</summary>
    public static void Read(string playerId)
    {
        if (!waiting.Remove(playerId, out var last))
            return;
        // The server's time is only guessed here: a line that has just come may be some ms ahead of it.
        readUpTo![playerId] = Math.Max(last, Now);
        Save();
        Mark.LookAgain();
    }

    internal static void Forget()
    {
        waiting.Clear();
        readUpTo = null;
    }

    static long Now => ServerTimeManager.GetServerUnixTime();

    static bool IsToCome(long time) => time > Now + LongestGuess;

    static bool IsListened(string playerId) => FriendManager.GetFriendType(playerId) != RelationType.Blacklisted;

    static Dictionary<string, long>? Load()
    {
        try
        {
            var stored = JObject.Parse(Preferences.Player.GetText(Key, "{}")).ToObject<Dictionary<string, long>>();
            return stored != null && stored.ContainsKey(Everybody) ? stored : null;
        }
        catch (Exception unreadable) when (unreadable is JsonException or ArgumentException or OverflowException)
        {
            Log.Warning($"{Key}: {unreadable.Message}");
            return null;
        }
    }

    static void Save()
    {
        Preferences.Player.Set(Key, JObject.FromObject(readUpTo!).ToString(Formatting.None));
        Preferences.Player.Save();
    }
}
