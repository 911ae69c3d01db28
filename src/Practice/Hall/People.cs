using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Social;

namespace Practice.Hall;

/// <summary>Knows everybody whom one can meet in the house, players and regulars, and who follows the players.</summary>
public sealed class People(HallLoop hall)
{
    public Person? Find(string id) =>
        hall.Regulars.Find(id) is { } regular ? Describe(regular)
        : hall.Accounts.Look(id) is { } player ? Describe(player)
        : null;

    /// <summary>Somebody by their id, of which capitals don't matter, or their whole name.</summary>
    public Person? FindByIdOrName(string idOrName) =>
        Find(idOrName.ToUpperInvariant())
        ?? (hall.Regulars.All.FirstOrDefault(regular => regular.Guest.Info.PlayerName == idOrName) is { } regular
            ? Describe(regular)
            : null)
        ?? (hall.Accounts.FindByName(idOrName) is { } player ? Describe(player) : null);

    /// <summary>What somebody is called; "" if nobody knows them.</summary>
    public string NameOf(string id) => hall.Regulars.Find(id)?.Guest.Info.PlayerName ?? hall.Accounts.Look(id)?.Record.Name ?? "";

    /// <summary>Whether anybody else has this name, written in whatever case.</summary>
    public bool IsCalled(string name, Player except) =>
        hall.Regulars.All.Any(regular => regular.Guest.Info.PlayerName.Equals(name, StringComparison.OrdinalIgnoreCase))
        || hall.Accounts.IsCalled(name, except);

    public Person Describe(Player player)
    {
        var record = player.Record;
        return new(
            record.Id, record.Name, record.Lv, record.MsgRole?.Id ?? record.CreateRoleId, HeadOf(player), record.UseHeadBoxId,
            record.TotalTrophyNum, hall.SessionOf(record.Id) != null, AssociationOf(record.Id));
    }

    public Person Describe(Regular regular)
    {
        var info = regular.Guest.Info;
        return new(
            info.PlayerId, info.PlayerName, info.Lv, info.MsgRoleInfo.Id, info.Ioc, info.UseHeadBoxId,
            info.TotalTrophyNum, IsIn(regular), AssociationOf(info.PlayerId));
    }

    /// <summary>What others see as a player's head: that of a companion, or how the player's own figure looks now.</summary>
    public string HeadOf(Player player)
    {
        var (record, figure) = (player.Record, player.Record.CreateRoleId);
        var head = record.Ioc == "" ? $"{record.MsgRole?.Id ?? figure}" : record.Ioc;
        return head == $"{figure}" && player.State<HeldRoles>().Find(role => role.Id == figure) is { } own
            ? Portrait.Of(figure, own.ModelData, own.Clothes.Select(worn => worn.Id), hall.Tables.Rows<RoleClothingData>())?.ToString()
                ?? head
            : head;
    }

    string AssociationOf(string id) => hall.Associations.Of(id)?.Name ?? "";

    /// <summary>Whether a regular is in the house now. Who plays at somebody's side stays as long as they do.</summary>
    public bool IsIn(Regular regular) => hall.Teams.Of(regular.Id) != null || hall.Diary.IsIn(regular, hall.Clock.GetUtcNow());

    /// <summary>Whether a regular is in, or was at any time since a moment: much happens while nobody plays.</summary>
    /// <param name="moment">In Unix milliseconds.</param>
    public bool HasBeenInSince(Regular regular, long moment) =>
        IsIn(regular) || hall.Now - hall.Diary.AwayFor(regular, hall.Clock.GetUtcNow()).TotalMilliseconds > moment;

    /// <summary>Notes that somebody follows another one, who hears of it.</summary>
    public void AddFollower(string followedId, string followerId)
    {
        if (hall.Accounts.Find(followedId) is not { } followed || followed.State<Relations>().Followers.Contains(followerId))
            return;
        followed.State<Relations>().Followers.Add(followerId);
        CountFollowers(followed);
    }

    public void RemoveFollower(string followedId, string followerId)
    {
        if (hall.Accounts.Find(followedId) is { } followed && followed.State<Relations>().Followers.Remove(followerId))
            CountFollowers(followed);
    }

    /// <summary>Tells players who follow them now, or don't any more, unless they have shut those out.</summary>
    public void CountFollowers(Player followed)
    {
        var count = followed.State<Relations>().ShownFollowers().Count();
        if (followed.Record.Concern == count)
            return;
        followed.Record.Concern = count;
        hall.SessionOf(followed.Id)?.Send(RecordUpdate.Of(followed.Record, PlayerMessage.MsgPlayer.ConcernFieldNumber));
    }
}
