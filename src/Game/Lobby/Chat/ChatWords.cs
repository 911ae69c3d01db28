using Game.Data;
using static Game.Data.AssociationNotice;

namespace Game.Hall;

/// <summary>What a line of the talk shows: an emoji, or words.</summary>
/// <param name="Words">They hold tags only if <paramref name="IsRich"/>; else tags in them are words like any others.</param>
/// <param name="Emoji">The name of its picture; null for words.</param>
public sealed record ChatWords(string Words, string? Emoji = null, bool IsRich = false)
{
    /// <summary>Stands in for an emoji whose number can't be read.</summary>
    public const int UnknownEmoji = 31;

    public static bool IsEmoji(string content) => content.Contains(ChatMark.Emoji);

    public static bool IsNotice(ChatMessage.MsgChatContent line) => line.TemplateId is Joined or Left or Appointed;

    /// <summary>
    /// Null for a line that nobody can read: it is empty,
    /// or names an emoji, a phrase, a notice or a post that the game doesn't have.
    /// </summary>
    public static ChatWords? Of(ChatMessage.MsgChatContent line)
    {
        if (IsNotice(line) && line.GoodsType == 0)
            return NoticeOf(line) is { } notice ? new(notice, IsRich: true) : null;
        if (IsEmoji(line.Content))
            return DataManager.Instance.RoleEmojiTable.TryGetValue(EmojiIn(line.Content), out var emoji) ? new("", emoji.emoji) : null;
        if (line.Content.Contains(ChatMark.Phrase))
            return PhraseIn(line.Content) is { } phrase ? new(phrase.content) : null;
        if (line.Content == "")
            return null;
        // Who speaks for the house sends the Simplified words beside the others. A notice has the words for its gaps there.
        var simplified = line.TemplateId == 0 ? line.ReplaceStr.FirstOrDefault(line.Content) : line.Content;
        return new(TextLanguage.Choose(simplified, line.Content));
    }

    public static int EmojiIn(string content)
    {
        if (int.TryParse(content.Replace(ChatMark.Emoji, ""), out var id))
            return id;
        Helper.Info($"表情獲得錯誤chat.Content=={content}");
        return UnknownEmoji;
    }

    public static HotLanguageData? PhraseIn(string content) =>
        int.TryParse(content.Replace(ChatMark.Phrase, ""), out var id)
            ? DataManager.Instance.RoleHotLanguageTable.GetValueOrDefault(id)
            : null;

    /// <summary>The pieces of a notice with the server's words between them. One about a post ends with the last word that came.</summary>
    /// <param name="isWhole">Also that one keeps its last piece.</param>
    public static string? NoticeOf(ChatMessage.MsgChatContent line, bool isWhole = false)
    {
        if (!DataManager.Instance.NoticeDataTable.TryGetValue(line.TemplateId, out var notice) || NamesUnknownPost(line))
            return null;
        var pieces = notice.content.Split("%%");
        var words = line.ReplaceStr
            .Select((word, place) => (place > 0 ? NumberedOf(line.TemplateId, word) : null) ?? Argument(word, isWhole)).ToList();
        // A post may also stand behind the last piece.
        var gaps = line.TemplateId == Appointed ? words.Count : pieces.Length - 1;
        var text = string.Concat(pieces.Take(gaps).Select((piece, place) => piece + words.ElementAtOrDefault(place)));
        var end = line.TemplateId != Appointed || isWhole ? pieces.Skip(gaps).LastOrDefault() : "";
        return (text + end).Replace("%position%", "");
    }

    static bool NamesUnknownPost(ChatMessage.MsgChatContent line) => line.TemplateId == Appointed && line.ReplaceStr.Skip(1)
        .Any(word => int.TryParse(word, out var post) && post != 0 && !DataManager.Instance.AssociationPositionTable.ContainsKey(post));

    /// <summary>What a notice names by its number, so that each reader has it in their script: a post, or a group of cards.</summary>
    static string? NumberedOf(int notice, string word)
    {
        if (word.StartsWith(NoticeMark.Group) && int.TryParse(word[NoticeMark.Group.Length..], out var group))
            return DataManager.Instance.HisTypeTable.GetValueOrDefault(group)?.desc;
        return notice == Appointed && int.TryParse(word, out var id)
            && DataManager.Instance.AssociationPositionTable.GetValueOrDefault(id) is { } post
                ? Tool.GetFont(post.nameF)
                : null;
    }

    /// <summary>
    /// A list of rewards is named thing by thing, in the colours of their ranks,
    /// or by its card for some days alone; all else is what somebody is called.
    /// </summary>
    /// <param name="isNews">The best are called by their rank, too.</param>
    static string Argument(string word, bool isNews)
    {
        var rewards = word is ['[' or '{', ..] ? Reward.ReadAll(word) : [];
        // Names may begin as lists do.
        if (word != "[]" && rewards.All(reward => reward.Type == 0))
            return Tool.InRichText(word);
        var things = rewards.Select(ItemKit.TranslateItemData).OfType<GameItemData>().ToArray();
        var card = Array.Find(things, item => item.m_Type == ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD);
        return string.Join("、", (card == null ? things : [card]).Select(item =>
            $"<color=#{Tool.ColorToHex(Tool.QualityToColor(item.m_Quality, isHeavy: false))}> "
            + $"{(isNews ? RankOf(item) : "")}{item.m_Name} </color>"));
    }

    /// <summary>Cells show pets one rank above their own; people speak of their own.</summary>
    static string RankOf(GameItemData item) => (item.m_Type == ItemType.DATA_JSON_TYPE_PET_ID ? item.m_Quality - 1 : item.m_Quality) switch
    {
        4 => "SSR ",
        5 => "UR ",
        _ => "",
    };
}
