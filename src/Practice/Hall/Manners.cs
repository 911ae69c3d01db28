using Game.Data;
using Practice.Accounts;

namespace Practice.Hall;

/// <summary>Says what players may say, and how often.</summary>
public sealed class Manners(TimeProvider clock)
{
    const int Longest = 60;
    const int EmojiInARow = 5;
    static readonly TimeSpan pause = TimeSpan.FromSeconds(2), emojiMemory = TimeSpan.FromSeconds(10);

    readonly Dictionary<string, DateTimeOffset> lastLines = [];
    readonly Dictionary<string, Queue<DateTimeOffset>> lastEmoji = [];

    /// <summary>Why a player can't say this now, as the number of a text; null lets the words through, and counts them.</summary>
    public int? ObjectionTo(Player player, string words)
    {
        if (ObjectionToWords(player, words) is { } objection)
            return objection;
        var now = clock.GetUtcNow();
        if (lastLines.TryGetValue(player.Id, out var last) && now - last < pause)
            return Texts.TooFast;
        lastLines[player.Id] = now;
        return null;
    }

    /// <summary>The same for words at a card table. Emoji come in handfuls there, without a pause.</summary>
    public int? ObjectionAtTable(Player player, string words)
    {
        if (!words.StartsWith(ChatMark.Emoji))
            return ObjectionTo(player, words);
        if (ObjectionToWords(player, words) is { } objection)
            return objection;
        var now = clock.GetUtcNow();
        if (!lastEmoji.TryGetValue(player.Id, out var times))
            lastEmoji[player.Id] = times = [];
        while (times.TryPeek(out var oldest) && now - oldest >= emojiMemory)
            times.Dequeue();
        if (times.Count >= EmojiInARow)
            return Texts.TooFast;
        times.Enqueue(now);
        return null;
    }

    static int? ObjectionToWords(Player player, string words)
    {
        if (words.Length > Longest)
            return Texts.TextTooLong;
        if (string.IsNullOrWhiteSpace(words) || words.Any(char.IsControl))
            return Texts.TextNotAllowed;
        if (words.Contains(ChatMark.Emoji)
            && !(int.TryParse(words.Replace(ChatMark.Emoji, ""), out var id) && player.Record.UseEmoji.Contains(id)))
        {
            return Texts.NotOwned;
        }
        return null;
    }
}
