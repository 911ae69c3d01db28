/*
 * Answers requests to use and place furniture, and keeps a player's pieces up to date while they
 * are logged in. At login the record is tidied and an alarm set for the next piece that runs out;
 * the alarm tidies again, sends what may have changed and sets its successor. Logging out drops
 * it.
 */
using System.Text.Json;
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Dressing;

/// <summary>Lets players choose the furniture that they bring to the card table, for as long as they have it.</summary>
sealed class TableFurniture : IFeature
{
    /// <summary>Timers can't wait for months.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromDays(1);

    /// <summary>
    /// At most one alarm for each session; AwaitNextEnd drops the former before it sets another.
    /// </summary>
    readonly Dictionary<Session, IDisposable> alarms = [];
    HallLoop hall = null!;
    Furnishing furnishing = null!;

    public void Listen(HallLoop hall)
    {
        (this.hall, furnishing) = (hall, new(hall.Tables));

        // The record goes out after this, with the answer to the login.
        hall.LoggedIn += session =>
        {
            Tidy(session.Player!);
            AwaitNextEnd(session, session.Player!);
        };
        hall.LoggedOut += DropAlarm;

        hall.On<PlayerMessage.UseFurnitureReq_1518>((session, request) =>
        {
            var record = session.Player!.Record;
            // Also refuses two pieces of the same kind, even if the player has both.
            if (!furnishing.AreUsable(record, request.FurnitureIds))
            {
                session.Refuse(Texts.NotOwned);
                return;
            }
            furnishing.Use(record, request.FurnitureIds);
            // The list sent may be longer than the one asked for, since Use adds the house's piece
            // for each kind left out.
            session.Send(RecordUpdate.Of(record, PlayerMessage.MsgPlayer.FurnitureUsedFieldNumber));
            session.Send(new PlayerMessage.UseFurnitureResp_1518());
        });

        hall.On<PlayerMessage.UpdateFurnitureReq_1552>((session, request) =>
        {
            var record = session.Player!.Record;
            // Empty where nothing has been given a place.
            if (request.Furniture != "" && !ClientJson.IsObject(request.Furniture, part => part.Value.ValueKind == JsonValueKind.Object))
            {
                session.Refuse(Texts.TextNotAllowed);
                return;
            }
            record.FurnitureModel = request.Furniture;
            session.Send(RecordUpdate.Of(record, PlayerMessage.MsgPlayer.FurnitureModelFieldNumber));
            session.Send(new PlayerMessage.UpdateFurnitureResp_1552());
        });
    }

    void Tidy(Player player)
    {
        // Tidying comes first, because glamour is summed over the furniture still owned.
        furnishing.Tidy(player.Record, hall.Now);
        player.Record.Glamour = Glamour.Of(player.Record, hall.Tables);
    }

    void AwaitNextEnd(Session session, Player player)
    {
        DropAlarm(session);
        // Where all pieces stay for good, no alarm is needed.
        if (Furnishing.NextEnd(player.Record) is not { } end)
            return;
        // An end already past gives 1 ms, not a negative wait. A piece with three days left wakes
        // this after one day, then another, then at its end; the early calls find nothing to
        // remove and wait again.
        var wait = TimeSpan.FromMilliseconds(Math.Max(1, end - hall.Now));
        alarms[session] = hall.After(wait < longestWait ? wait : longestWait, () =>
        {
            // The session may have another player by now, or none.
            if (session.Player != player)
                return;
            hall.Accounts.Use(player);
            Tidy(player);
            session.Send(RecordUpdate.Of(player.Record,
                PlayerMessage.MsgPlayer.GlamourFieldNumber, PlayerMessage.MsgPlayer.FurnitureUsedFieldNumber,
                PlayerMessage.MsgPlayer.FurnitureOwnedFieldNumber, PlayerMessage.MsgPlayer.FurnituresFieldNumber));
            AwaitNextEnd(session, player);
        });
    }

    void DropAlarm(Session session)
    {
        if (alarms.Remove(session, out var alarm))
            alarm.Dispose();
    }
}
