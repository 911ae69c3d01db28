using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Gateway;
using Practice.Hall;

namespace Practice.Social;

/// <summary>
/// Carries what is said in the house: to all, or to one other.
/// What members of an association say among themselves, that keeps.
/// </summary>
public sealed class Talk(HallLoop hall)
{
    const int LinesForNewcomers = 60;

    readonly List<ChatMessage.MsgChatContent> world = [];
    int lastId, occasions;

    /// <summary>For how long one can take something out of a packet; clients count with the same.</summary>
    public TimeSpan PacketsAreOpen => TimeSpan.FromMinutes(hall.Associations.Tables.Setting.receiveGoodsChatTime);

    LaidPackets Packets => hall.Accounts.House.State<LaidPackets>();

    /// <summary>What has been said to all since the server runs, the newest last.</summary>
    public IReadOnlyList<ChatMessage.MsgChatContent> World => world;

    /// <summary>Dice for who answers now. The moment goes in: the first words of each evening would else meet the same luck.</summary>
    public Random Dice() => hall.Diary.Dice((int)hall.Now, ++occasions);

    /// <summary>Says something to everybody.</summary>
    public void Say(Person speaker, string words) => Spread(Line(speaker, TalkChannel.World, words, hall.Now));

    /// <summary>Adds what was said before anybody could hear it.</summary>
    public void Recall(Person speaker, string words, long time) => Keep(Line(speaker, TalkChannel.World, words, time));

    /// <summary>Lays a packet into the talk, from which everybody but the giver may take once.</summary>
    /// <param name="id">Tells the packet from others for good.</param>
    /// <param name="goods">What it is, for its name and picture.</param>
    /// <param name="people">For how many it is enough.</param>
    /// <param name="association">The one whose members alone may take; 0 for all.</param>
    /// <param name="since">When it was laid, if nobody was there to see it.</param>
    public void LayPacket(
        string id, Person giver, int goods, IEnumerable<Reward> things,
        int people = int.MaxValue, long association = 0, DateTimeOffset? since = null)
    {
        foreach (var (old, _) in Packets.Where(packet => packet.Value.End < hall.Now).ToList())
            Packets.Remove(old);
        var time = since?.ToUnixTimeMilliseconds() ?? hall.Now;
        Packets[id] = new(giver.Id, goods, [.. things], time, time + (long)PacketsAreOpen.TotalMilliseconds, people, association);
        var line = Line(id, Packets[id], giver);
        if (association == 0)
            Keep(line);
        var listeners = (hall.Associations.Find(association) is { } members
            ? hall.Associations.SessionsOf(members)
            : hall.LoggedInSessions).ToLookup(session => session.Player?.Id == giver.Id);
        Tell(line, listeners[false]);
        // Nobody takes from their own packet.
        Tell(new(line) { IsReceiveGoods = true }, listeners[true]);
    }

    /// <summary>Shows again what lay in the talk when the server was closed.</summary>
    public void RecallPackets()
    {
        foreach (var (id, packet) in Packets.Where(packet => packet.Value.Association == 0))
        {
            if (hall.People.Find(packet.Giver) is { } giver)
                Keep(Line(id, packet, giver));
        }
    }

    /// <summary>Whether a packet lies in the talk and is still open; it may be empty.</summary>
    public bool HasPacket(string id) => Packets.GetValueOrDefault(id)?.End >= hall.Now;

    /// <summary>Takes a player's share out of a packet; null if there is none for them.</summary>
    public IReadOnlyList<Reward>? TakeFromPacket(Player player, string id)
    {
        var taken = player.State<TakenPackets>();
        if (!HasPacket(id) || taken.ContainsKey(id) || Packets[id] is not { Left: > 0 } packet || packet.Giver == player.Id
            || packet.Association != 0 && hall.Associations.Find(packet.Association)?.Find(player.Id) == null)
        {
            return null;
        }
        foreach (var (old, end) in taken.ToList())
        {
            if (end < hall.Now)
                taken.Remove(old);
        }
        taken[id] = packet.End;
        Packets[id] = packet with { Left = packet.Left - 1 };
        return packet.Things;
    }

    /// <summary>Says something to one other. Players keep it, regulars don't need to.</summary>
    public void Whisper(Person speaker, Person listener, string words)
    {
        var now = hall.Now;
        hall.Accounts.Find(speaker.Id)?.State<Conversations>().Add(listener.Id, new(now, true, words));
        var hears = hall.Accounts.Find(listener.Id) is { } player && !player.State<Relations>().ShutsOut(speaker.Id);
        if (hears)
            hall.Accounts.Find(listener.Id)!.State<Conversations>().Add(speaker.Id, new(now, false, words));
        var line = Line(speaker, TalkChannel.Private, words, now, listener);
        foreach (var id in hears ? new[] { speaker.Id, listener.Id } : [speaker.Id])
            hall.SessionOf(id)?.Send(new ChatMessage.SendChatResp_4101 { MsgChatContent = { line } });
    }

    /// <summary>
    /// What a player finds who comes in: the last words to all,
    /// and of each talk with one other as much as fits, the newest first.
    /// </summary>
    public IEnumerable<ChatMessage.MsgChatContent> HistoryOf(Player player)
    {
        var taken = player.State<TakenPackets>();
        var talks = player.State<Conversations>().Keys.Select(other => ConversationOf(player, other).Reverse().ToArray()).ToList();
        var newest = Enumerable.Range(0, Conversations.Longest)
            .SelectMany(age => talks.Where(talk => age < talk.Length).Select(talk => talk[age]));
        var lines = world
            .Where(line => line.GoodsType == 0 || HasPacket(line.Id)).TakeLast(LinesForNewcomers)
            .Concat(hall.Associations.Of(player.Id) is { } association
                ? hall.Associations.Talk.HistoryOf(association).Concat(PacketsFor(association.Id))
                : [])
            .Select(line => line.GoodsType != 0
                ? new(line) { IsReceiveGoods = taken.ContainsKey(line.Id) || line.FromPlayerId == player.Id }
                : line);
        return Frame.Fitting(lines.Concat(newest)).OrderBy(line => line.FromTime);
    }

    public IEnumerable<ChatMessage.MsgChatContent> ConversationOf(Player player, string otherId)
    {
        if (!player.State<Conversations>().TryGetValue(otherId, out var lines) || hall.People.Find(otherId) is not { } other)
            return [];
        var self = hall.People.Describe(player);
        return lines.Select(line => line.IsOwn
            ? Line(self, TalkChannel.Private, line.Words, line.Time, other)
            : Line(other, TalkChannel.Private, line.Words, line.Time, self));
    }

    IEnumerable<ChatMessage.MsgChatContent> PacketsFor(long association) =>
        from packet in Packets
        where packet.Value.Association == association && packet.Value.End >= hall.Now
        let giver = hall.People.Find(packet.Value.Giver)
        where giver != null
        select Line(packet.Key, packet.Value, giver);

    void Spread(ChatMessage.MsgChatContent line)
    {
        Keep(line);
        Tell(line, hall.LoggedInSessions);
    }

    static void Tell(ChatMessage.MsgChatContent line, IEnumerable<Session> listeners)
    {
        foreach (var session in listeners)
            session.Send(new ChatMessage.SendChatResp_4101 { MsgChatContent = { line } });
    }

    void Keep(ChatMessage.MsgChatContent line)
    {
        world.Add(line);
        if (world.Count <= 2 * LinesForNewcomers)
            return;
        // Packets stay for as long as somebody may take from them.
        world.RemoveAt(Math.Max(0, world.FindIndex(old => !HasPacket(old.Id))));
    }

    internal ChatMessage.MsgChatContent Line(Person speaker, int channel, string words, long time, Person? listener = null) => new()
    {
        Id = (++lastId).ToString(),
        ChannelType = channel,
        FromPlayerId = speaker.Id,
        FromPlayerName = speaker.Name,
        FromTime = time,
        UseRoleId = speaker.Role,
        PlayerIcon = speaker.Head,
        UseHeadBoxId = speaker.HeadBox,
        IsOnline = speaker.IsIn,
        ToPlayerId = listener?.Id ?? "",
        Content = words,
        // Regulars speak to each in their script; what players write stays as it is.
        ReplaceStr = { words != "" && hall.Regulars.Find(speaker.Id) != null ? [Sayings.OfHouse.InSimplified(words)] : [] },
    };

    ChatMessage.MsgChatContent Line(string id, LaidPackets.Packet packet, Person giver)
    {
        var isForAll = packet.Association == 0;
        var line = Line(giver, isForAll ? TalkChannel.World : TalkChannel.Association, "", packet.Time);
        line.Id = id;
        line.GoodsType = isForAll ? PacketType.Golden : PacketType.Plain;
        line.TemplateId = packet.Goods;
        line.GoodsContent.AddRange(packet.Things.ToDropInfos());
        return line;
    }
}
