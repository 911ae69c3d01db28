using System.Text.Json;
using Game.Data;
using Game.Fight;

namespace Practice.Hall;

/// <summary>
/// Lets a line run across the lobby when somebody in the house has luck. Whoever sits at a table isn't disturbed, and nobody
/// reads it later. On quiet evenings the regulars are in the news.
/// </summary>
public sealed class News
{
    /// <summary>The notices in the table.</summary>
    public const int Companion = 1001, Card = 1002, Group = 1003, Streak = 1004, Cup = 1005, Pet = 1006, Packet = 1007;

    /// <summary>From this rank on luck is worth a line.</summary>
    const int Rare = 4;

    /// <summary>Each fifth win in a row.</summary>
    const int WinsForStreak = 5;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(20), quiet = TimeSpan.FromMinutes(10);

    readonly HallLoop hall;
    DateTimeOffset last;
    long lastId;

    public News(HallLoop hall)
    {
        this.hall = hall;
        hall.After(quiet, TellOfRegulars);
    }

    /// <param name="notice">The row of the table.</param>
    /// <param name="words">What stands in its gaps.</param>
    public void Tell(int notice, params IEnumerable<string> words)
    {
        var now = hall.Clock.GetUtcNow();
        // A clock that was set back must not silence the house until it has caught up.
        if ((now - last).Duration() < pause)
            return;
        last = now;
        var line = new ChatMessage.MsgChatContent
        {
            Id = $"news-{++lastId}",
            ChannelType = TalkChannel.News,
            FromTime = hall.Now,
            TemplateId = notice,
            ReplaceStr = { words },
        };
        foreach (var session in hall.LoggedInSessions.Where(session => !hall.IsPlaying(session.Player!.Id)))
            session.Send(new ChatMessage.SendChatResp_4101 { MsgChatContent = { line } });
    }

    /// <summary>Tells of the rarest thing that has come to somebody, if it is rare enough.</summary>
    public void TellOfLuck(string name, IEnumerable<Reward> things)
    {
        var best = things.Select(thing => (Thing: thing, Rank: RankOf(thing))).Where(found => found.Rank >= Rare)
            .OrderByDescending(found => found.Rank).Select(found => found.Thing).FirstOrDefault();
        if (best.Type > 0)
            Tell(NoticeOf(best), name, JsonSerializer.Serialize(new[] { new { type = best.Type, id = best.Id, num = 1 } }));
    }

    /// <summary>Tells how somebody has won, if that is out of the ordinary.</summary>
    public void TellOfWin(string name, CardCategory lastGroup, int winsInARow)
    {
        if (lastGroup is CardCategory.FourOfAKind or CardCategory.StraightFlush)
            Tell(Group, name, $"{NoticeMark.Group}{(int)lastGroup}");
        else if (winsInARow > 0 && winsInARow % WinsForStreak == 0)
            Tell(Streak, name, $"{winsInARow}");
    }

    static int NoticeOf(Reward thing) => thing.Type switch
    {
        ItemType.DATA_JSON_TYPE_ROLE => Companion,
        ItemType.DATA_JSON_TYPE_SKILL_CARD => Card,
        _ => Pet,
    };

    int RankOf(Reward thing) => thing.Type switch
    {
        ItemType.DATA_JSON_TYPE_ROLE => hall.Tables.Row<RoleData>(thing.Id).quality,
        ItemType.DATA_JSON_TYPE_SKILL_CARD => hall.RoleBook.Card(thing.Id, level: 1)?.quality ?? 0,
        ItemType.DATA_JSON_TYPE_PET or ItemType.DATA_JSON_TYPE_PET_ID => hall.Tables.Row<PetData>(thing.Id).quality,
        _ => 0,
    };

    /// <summary>A line in ten minutes, while somebody is there to read it.</summary>
    void TellOfRegulars()
    {
        hall.After(quiet, TellOfRegulars);
        var now = hall.Clock.GetUtcNow();
        var dice = hall.Diary.Dice((int)(now.ToUnixTimeSeconds() / (long)quiet.TotalSeconds), 'n');
        var present = hall.Regulars.All.Where(regular => hall.Diary.IsIn(regular, now)).ToArray();
        if (present.Length == 0 || !hall.LoggedInSessions.Any())
            return;
        var name = hall.People.Describe(present[dice.Next(present.Length)]).Name;
        switch (dice.Next(4))
        {
            case 0:
                TellOfLuck(name, [AnyRare(hall.Tables.Read<SkillCardData>()
                    .Where(card => card is { lv: 1, quality: >= Rare })
                    .Select(card => new Reward(ItemType.DATA_JSON_TYPE_SKILL_CARD, card.id, 1)))]);
                break;
            case 1:
                TellOfLuck(name, [AnyRare(hall.PetBook.Pool.Where(pet => RankOf(pet) >= Rare))]);
                break;
            case 2:
                TellOfWin(name, CardCategory.None, WinsForStreak);
                break;
            default:
                TellOfWin(name, dice.Next(3) == 0 ? CardCategory.StraightFlush : CardCategory.FourOfAKind, 0);
                break;
        }

        Reward AnyRare(IEnumerable<Reward> things) => things.ToArray() is { Length: > 0 } all ? all[dice.Next(all.Length)] : default;
    }
}
