using Game.Data;
using Game.Fight;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.CardTable;

/// <summary>Carries what people say at a card table. The regulars there answer feelings, and have a word for great groups.</summary>
sealed class TableTalk(HallLoop hall)
{
    public const int Command = 6;

    const int AnswersOneIn = 3;

    /// <summary>Among the phrases of a voice.</summary>
    const int Praise = 2, Regret = 4;

    const int ValueOfTwos = 13;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(20);

    /// <summary>Says something to everybody at the table, unless something speaks against it: then the speaker learns what.</summary>
    public void Say(Session session, Table table, string words)
    {
        var speaker = session.Player!;
        if (hall.Manners.ObjectionAtTable(speaker, words) is { } objection)
        {
            session.Refuse(objection);
            return;
        }
        Spread(table, speaker.Id, words);
        if (words.StartsWith(ChatMark.Phrase))
            hall.Deeds.Note(speaker, Deed.Phrases);
        var dice = hall.Talk.Dice();
        if (!words.Contains(ChatMark.Emoji) || dice.Next(AnswersOneIn) > 0 || AnyOf(table.Regulars, dice) is not { } regular)
            return;
        var free = hall.Tables.Rows<EmojiData>().Values.Where(row => row is { roleStar: 0, unlockMoney: 0, unlockJewel: 0 }).ToList();
        SaySoon(table, regular, $"{ChatMark.Emoji}{free[dice.Next(free.Count)].id}", dice);
    }

    /// <summary>Lets a regular remark on a great group that somebody else has laid, if nobody has spoken up lately.</summary>
    public void Watch(Table table, LaidGroup laid)
    {
        var isGreat = laid.Group.CardCategory
            is CardCategory.Flush or CardCategory.FullHouse or CardCategory.FourOfAKind or CardCategory.StraightFlush;
        if (!isGreat || hall.Clock.GetUtcNow() < table.QuietUntil)
            return;
        var dice = hall.Talk.Dice();
        var speakers = table.Regulars.Where(regular =>
            regular.Id != laid.PlayerId && (regular.Id, RemarkOn(laid, regular)) != table.LastRemark);
        if (AnyOf(speakers, dice) is not { } regular)
            return;
        table.QuietUntil = hall.Clock.GetUtcNow() + pause;
        table.LastRemark = (regular.Id, RemarkOn(laid, regular));
        SaySoon(table, regular, $"{ChatMark.Phrase}{table.LastRemark.Phrase}", dice);
    }

    /// <summary>Only those are sorry whose own group is beaten. Women then mourn for a two, so there must have been one.</summary>
    static int RemarkOn(LaidGroup laid, Regular regular)
    {
        var isMan = regular.Guest.Info.CreateRoleId == Gender.Man;
        var isSorry = laid.Beaten != CardGroup.None && laid.BeatenId == regular.Id
            && (isMan || !laid.Beaten.Cards.OfValue(ValueOfTwos).IsEmpty);
        return 10 * (isMan ? UsualVoice.OfMen : UsualVoice.OfWomen) + (isSorry ? Regret : Praise);
    }

    static Regular? AnyOf(IEnumerable<Regular> regulars, Random dice) =>
        regulars.ToArray() is { Length: > 0 } all ? all[dice.Next(all.Length)] : null;

    void SaySoon(Table table, Regular regular, string words, Random dice) =>
        hall.After(TimeSpan.FromSeconds(1 + 1.5 * dice.NextDouble()), () =>
        {
            if (table.Regulars.Contains(regular))
                Spread(table, regular.Id, words);
        });

    static void Spread(Table table, string speaker, string words) =>
        table.TellAll(TableMessages.Broadcast(new PlayerBroadMessage.ChatBroadResp_12 { PlayerId = speaker, Content = words }));
}
