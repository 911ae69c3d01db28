/*
 * Lets players change their own name, title, signature, rating and head box, and describes one
 * player to another. A change is written to the Record of the session's player and then echoed to
 * the client; where a check fails, the client gets a refusal instead and the record stays as it
 * was. Descriptions start from the id: an account is copied from its record by Share and completed
 * with figure and presence, a regular is copied from the information of its guest.
 */
using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Lets players change what others read about them, and shows them one another.</summary>
sealed class Profile : IFeature
{
    const int LongestText = 60;

    public void Listen(HallLoop hall)
    {
        // The table is read at the first request for a new name, not while the features are being
        // set up, and the number is kept from then on.
        var renameCard = new Lazy<int>(() => hall.Tables.Read<PlayerCommongData>().Last().gaiMingKa);
        hall.On<PlayerMessage.UpdatePlayerNameReq_1006>((session, request) => Rename(hall, session, request.Name, renameCard.Value));
        hall.On<PlayerMessage.UpdatePlayerTitleReq_1008>((session, request) =>
        {
            if (!IsShort(session, request.Title))
                return;
            session.Player!.Record.Title = request.Title;
            session.Send(new PlayerMessage.UpdatePlayerTitleResp_1008 { Title = request.Title });
        });
        hall.On<PlayerMessage.UpdatePlayerSignatureReq_1009>((session, request) =>
        {
            if (!IsShort(session, request.Signature))
                return;
            session.Player!.Record.Signature = request.Signature;
            session.Send(new PlayerMessage.UpdatePlayerSignatureResp_1009 { Signature = request.Signature });
        });
        hall.On<PlayerMessage.UpdateGameStarRatingReq_1017>((session, request) =>
        {
            session.Player!.Record.GameStarRating = request.GameStarRating;
            session.Send(new PlayerMessage.UpdateGameStarRatingResp_1017 { GameStarRating = request.GameStarRating });
        });
        hall.On<PlayerMessage.UpdatePlayerHeadBoxReq_1200>(ChangeHeadBox);
        hall.On<PlayerMessage.GetOhterPlayerInfoReq_1010>((session, request) =>
        {
            if (Describe(hall, request.PlayerId) is { } other)
                session.Send(new PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer = other });
            else
                session.Refuse(Texts.NoSuchPlayer);
        });
    }

    /// <summary>The first new name is free; each later one costs a card.</summary>
    static void Rename(HallLoop hall, Session session, string name, int renameCard)
    {
        // The order of the checks matters: TakeCard spends something, so it comes last, and a name
        // that is refused for another reason costs nothing. While UpdateName is false the card
        // isn't even looked for; the first success sets it.
        var record = session.Player!.Record;
        if (!PlayerNames.IsAllowed(name))
        {
            session.Refuse(Texts.NameNotAllowed);
        }
        else if (name == record.Name)
        {
            session.Refuse(Texts.NameUnchanged);
        }
        else if (hall.Accounts.IsCalled(name, except: session.Player!))
        {
            // The player is excepted from the search, so only somebody else's name can be in the
            // way.
            session.Refuse(Texts.NameTaken);
        }
        else if (record.UpdateName && !TakeCard())
        {
            session.Refuse(Texts.ItemMissing);
        }
        else
        {
            (record.Name, record.UpdateName) = (name, true);
            session.Send(new PlayerMessage.UpdatePlayerNameResp_1006 { Name = name });
        }

        // Takes one card and tells the client how many are left. It returns false without sending
        // anything when the bag can't give one, and the caller then refuses.
        bool TakeCard()
        {
            var bag = session.Player!.State<HeldItems>();
            if (!bag.Take(renameCard, 1))
                return false;
            // CountOf runs after Take, so with three cards before, the client hears two.
            session.Send(new ItemMessage.ItemDataUpdateResp_4500
            {
                MsgItemData = { new ItemMessage.MsgItemData { Id = renameCard, ItemId = renameCard, ItemNum = bag.CountOf(renameCard) } },
            });
            return true;
        }
    }

    /// <summary>
    /// Sends the refusal itself, so callers only have to stop on false. The length is counted in
    /// UTF-16 units: 60 pass, 61 don't, and an emoji outside the basic plane counts as two.
    /// </summary>
    static bool IsShort(Session session, string text)
    {
        if (text.Length <= LongestText)
            return true;
        session.Refuse(Texts.TextTooLong);
        return false;
    }

    static void ChangeHeadBox(Session session, PlayerMessage.UpdatePlayerHeadBoxReq_1200 request)
    {
        var record = session.Player!.Record;
        // Zero passes without being owned; other numbers must be among the head boxes of the
        // record.
        if (request.HeadBoxId != 0 && record.HeadBox.All(box => box.HeadBoxId != request.HeadBoxId))
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        record.UseHeadBoxId = request.HeadBoxId;
        session.Send(new PlayerMessage.UpdatePlayerHeadBoxResp_1200 { HeadBoxId = request.HeadBoxId });
    }

    static PlayerMessage.MsgOhterPlayer? Describe(HallLoop hall, string id)
    {
        // Accounts come before regulars. Null means that neither knows the id, which the handler
        // turns into a refusal.
        if (hall.Accounts.Find(id) is not { } player)
            return hall.Neighbours.Find(id) is { } neighbour ? Describe(neighbour) : null;
        var other = Share(player.Record);
        // Share has copied CreateRoleId by now, and the role is looked up by it. If it isn't held,
        // no model or clothes are added.
        if (player.State<HeldRoles>().Find(role => role.Id == other.CreateRoleId)?.ToMessage(hall.Now) is { } figure)
        {
            other.CreateRoleModelData = figure.ModelData;
            other.CreateRoleClothing.AddRange(figure.MsgClothing);
        }
        // A player is online exactly while a session exists for the id; regulars have none and are
        // simply called online by the other overload.
        other.IsOnline = hall.SessionOf(id) != null;
        return other;
    }

    /// <summary>
    /// The clothes are rebuilt piece by piece as PlayerMessage.MsgClothing, and of the role only
    /// number and star are told.
    /// </summary>
    static PlayerMessage.MsgOhterPlayer Describe(Neighbour neighbour)
    {
        var info = neighbour.Guest.Info;
        return new()
        {
            Id = info.PlayerId,
            Name = info.PlayerName,
            Lv = info.Lv,
            Ioc = info.Ioc,
            Money = info.Money,
            SumJuNum = info.SumJuNum,
            TotalTrophyNum = info.TotalTrophyNum,
            Glamour = info.Glamour,
            CreateRoleId = info.CreateRoleId,
            CreateRoleModelData = info.CreateRoleModelData,
            CreateRoleClothing = { info.CreateRoleClothing.Select(worn => new PlayerMessage.MsgClothing { Type = worn.Type, Id = worn.Id }) },
            MsgRole = new() { Id = info.MsgRoleInfo.Id, Star = info.MsgRoleInfo.Star },
            IsOnline = true,
        };
    }

    /// <summary>What a record tells others: the fields that both messages call by the same name.</summary>
    static PlayerMessage.MsgOhterPlayer Share(PlayerMessage.MsgPlayer record)
    {
        var other = new PlayerMessage.MsgOhterPlayer();
        // Walks the fields of the message for others and looks each up by name in the record. A
        // field added under one name to both messages is therefore told to others without any
        // change here, and it must have the same type in both.
        foreach (var shared in PlayerMessage.MsgOhterPlayer.Descriptor.Fields.InDeclarationOrder())
        {
            // Passes over fields the record doesn't have and submessages that aren't set, for
            // which the accessor returns null.
            if (PlayerMessage.MsgPlayer.Descriptor.FindFieldByName(shared.Name)?.Accessor.GetValue(record) is not { } value)
                continue;
            // Protobuf accessors refuse to set a repeated field, so its elements are added one by
            // one. Single values are assigned, and submessages are shared with the record rather
            // than cloned: don't alter them in the result.
            if (shared.Accessor.GetValue(other) is not System.Collections.IList list)
                shared.Accessor.SetValue(other, value);
            else
                foreach (var element in (System.Collections.IList)value)
                    list.Add(element);
        }
        return other;
    }
}
