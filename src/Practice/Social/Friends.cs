/*
 * Keeps whom a player follows or shuts out, and introduces people to the client. Relate sets a
 * relation: it either sends a refusal, or changes the player's own Relations and then the follower
 * lists in hall.People, and its true tells the handler to send the entry. Entry looks a person up
 * by id and gives null if nobody is found, which OfType drops from lists; Introduce works on a
 * person already found. Listen sets hall and wishes, which these methods need.
 */
using Game.Data;
using Practice.Dressing;
using Practice.Hall;

namespace Practice.Social;

/// <summary>Lets players follow one another, and shut out whom they don't want to hear.</summary>
sealed class Friends : IFeature
{
    const int Recommendations = 8;
    const int LargestPage = 50;

    HallLoop hall = null!;
    RegularsWishes wishes = null!;

    public void Listen(HallLoop hall)
    {
        (this.hall, wishes) = (hall, new(hall));

        hall.On<FriendMessage.GetFriendsReq_4201>((session, _) => session.Send(new FriendMessage.GetFriendsResp_4201
        {
            MsgFriendEntry =
            {
                RelationsOf(session).Own
                    .Select(relation => Entry(session, relation.Id, relation.Type))
                    .OfType<FriendMessage.MsgFriendEntry>(),
            },
        }));

        hall.On<FriendMessage.AddConcernReq_4202>((session, request) =>
        {
            if (Relate(session, request.FriendId, RelationType.Followed))
            {
                session.Send(new FriendMessage.AddConcernResp_4202
                {
                    MsgFriendEntry = Entry(session, request.FriendId, RelationType.Followed),
                });
            }
        });

        hall.On<FriendMessage.AddBlacklistReq_4203>((session, request) =>
        {
            if (Relate(session, request.FriendId, RelationType.Blacklisted))
            {
                session.Send(new FriendMessage.AddBlacklistResp_4203
                {
                    MsgFriendEntry = Entry(session, request.FriendId, RelationType.Blacklisted),
                });
            }
        });

        hall.On<FriendMessage.RemoveRelationReq_4204>((session, request) =>
        {
            // No type is asked for, so this ends a follow and a blacklisting alike, and
            // RemoveFollower is called in both cases.
            RelationsOf(session).Remove(request.FriendId);
            hall.People.CountFollowers(session.Player!);
            hall.People.RemoveFollower(request.FriendId, session.Player!.Id);
            session.Send(new FriendMessage.RemoveRelationResp_4204 { FriendId = request.FriendId });
        });

        hall.On<FriendMessage.GetRecommendedsReq_4205>((session, _) => session.Send(new FriendMessage.GetRecommendedsResp_4205
        {
            MsgRecommendedData = { Recommend(session).Select(Introduce) },
        }));

        // When nobody is found the client gets an answer without data, not a refusal.
        hall.On<FriendMessage.GetSearchFriendReq_4206>((session, request) => session.Send(new FriendMessage.GetSearchFriendResp_4206
        {
            MsgRecommendedData = hall.People.FindByIdOrName(request.IdOrName.Trim()) is { } found ? Introduce(found) : null,
        }));

        hall.On<FriendMessage.GetFollowedFriendsReq_4207>((session, request) =>
        {
            var relations = RelationsOf(session);
            var size = Math.Clamp(request.PageCount, 1, LargestPage);
            // PageCount is the number of entries on a page: with 50, page 3 skips 100 followers
            // and takes the next 50. Followers who aren't found are dropped after the page is cut,
            // so a page can be shorter without being the last. The type in each entry is the
            // player's relation to the follower, not the other way round.
            session.Send(new FriendMessage.GetFollowedFriendsResp_4207
            {
                PageNo = request.PageNo,
                MsgFriendEntry =
                {
                    relations.ShownFollowers().Reverse()
                        .Skip((int)Math.Min(int.MaxValue, (Math.Max(1, request.PageNo) - 1L) * size)).Take(size)
                        .Select(id => Entry(session, id, relations.TypeOf(id))).OfType<FriendMessage.MsgFriendEntry>(),
                },
            });
        });
    }

    static Relations RelationsOf(Session session) => session.Player!.State<Relations>();

    /// <summary>
    /// Returns true if the relation stands afterwards, even if it stood before. On false a refusal
    /// has already been sent, so the caller has nothing to add.
    /// </summary>
    bool Relate(Session session, string id, int type)
    {
        var player = session.Player!;
        var relations = player.State<Relations>();
        var settings = hall.Tables.Read<PlayerCommongData>().Last();

        if (id == player.Id)
        {
            session.Refuse(Texts.Yourself);
        }
        else if (hall.People.Find(id) == null)
        {
            session.Refuse(Texts.NoSuchPlayer);
        }
        else if (relations.TypeOf(id) != type
            && relations.Count(type) >= (type == RelationType.Followed ? settings.concernSize : settings.blacklistSize))
        {
            // The limit counts only for a relation that would be new in its list. With a
            // concernSize of 50 and 50 people followed, another is refused, but following one of
            // the 50 again goes through.
            session.Refuse(Texts.ListFull);
        }
        else if (type == RelationType.Followed && hall.Regulars.Find(id) == null && !hall.Accounts.Find(id)!.Record.IsConcern)
        {
            // Regulars can be followed without this check; an account has to allow it with
            // IsConcern. The lookup relies on an id that People knows and Regulars doesn't being
            // an account.
            session.Refuse(Texts.FollowedByNobody);
        }
        else
        {
            // An existing relation isn't set again with a new time, but the calls to hall.People
            // below still run. Going from followed to blacklisted passes here too, and
            // RemoveFollower then takes the follower away from the other side.
            if (relations.TypeOf(id) != type)
                relations.Set(id, type, hall.Now);
            hall.People.CountFollowers(player);
            if (type == RelationType.Followed)
                hall.People.AddFollower(id, player.Id);
            else
                hall.People.RemoveFollower(id, player.Id);
            return true;
        }
        return false;
    }

    /// <summary>Some of those who are in and whom the player doesn't know; others every hour.</summary>
    IEnumerable<Person> Recommend(Session session)
    {
        var relations = RelationsOf(session);
        // Only regulars are recommended, not players with accounts. Those followed or blacklisted
        // fall out because their type isn't Stranger.
        var strangers = hall.Regulars.All
            .Where(regular => relations.TypeOf(regular.Id) == RelationType.Stranger && hall.People.IsIn(regular)).ToArray();
        // The whole division gives the number of the hour: 7,200,000 and 10,799,999 milliseconds
        // both give 2, and the next millisecond gives 3. The array is shuffled in place, and this
        // must come before Take, or the same first eight would come up each time.
        hall.Diary.Dice((int)(hall.Now / TimeSpan.MillisecondsPerHour)).Shuffle(strangers);
        return strangers.Take(Recommendations).Select(hall.People.Describe);
    }

    /// <summary>
    /// A regular's wishes are worked out for the player who asks, an account's come from its
    /// record, and without either the list is empty.
    /// </summary>
    FriendMessage.MsgFriendEntry? Entry(Session session, string id, int type) => hall.People.Find(id) is not { } person ? null : new()
    {
        FriendId = person.Id,
        FriendName = person.Name,
        FriendIoc = person.Head,
        FriendRole = person.Role,
        FriendOnline = person.IsIn,
        UseHeadBoxId = person.HeadBox,
        TrophyNum = person.Trophies,
        AssociationName = person.Association,
        Type = type,
        WishData =
        {
            hall.Regulars.Find(id) is { } regular
                ? wishes.Of(regular, session.Player!)
                : hall.Accounts.Find(id)?.Record.WishData ?? [],
        },
    };

    static FriendMessage.MsgRecommendedData Introduce(Person person) => new()
    {
        PlayerId = person.Id,
        PlayerName = person.Name,
        PlayerIoc = person.Head,
        PlayerRole = person.Role,
        FriendOnline = person.IsIn,
        UseHeadBoxId = person.HeadBox,
        TrophyNum = person.Trophies,
        AssociationName = person.Association,
    };
}
