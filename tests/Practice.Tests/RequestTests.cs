/*
 * Sends thousands of randomly filled requests to a running server in the name of one well-endowed
 * player. The test finds the request types by reflection, Fill walks the fields of each message,
 * and Any and Number choose the values, partly from keys and people, so that many requests name
 * things that exist. Endow has to run first, as it fills both arrays. After each request the log
 * is searched for exceptions, and at the end the player's money, jewels and items are checked.
 */
using System.Collections;
using Game.Data;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Practice.Accounts;
using static Game.Data.Gender;

namespace Practice.Tests;

/// <summary>A changed client may send anything: the house answers, refuses or ignores it, and nobody gets what they can't have.</summary>
public sealed class RequestTests() : HouseVisit(new(2027, 1, 18, 20, 30, 0, TimeSpan.Zero))
{
    const int Requests = 4000;

    /// <summary>
    /// A fixed seed lets a failing run repeat itself, as long as the values are drawn in the same
    /// order.
    /// </summary>
    readonly Random random = new(1);
    long[] keys = [];
    string[] people = [];

    [Fact]
    public async Task Nothing_that_a_client_sends_fails_or_leaves_less_than_nothing()
    {
        await Do(player => Endow(player));
        // Sorted by name, because the seed picks the types by position. Without logins among them
        // the line stays with the player whom Endow has equipped.
        var requests = typeof(PlayerMessage.MsgPlayer).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IMessage)) && type.Name.Contains("Req_"))
            .Where(type => type.Name is not ("LoginReq_103" or "HeartbeatConnectReq_0"))
            .OrderBy(type => type.FullName).ToArray();
        for (var number = 0; number < Requests; number++)
        {
            // Twenty leaps of seven hours, the first before the first request, take the run
            // through 140 hours, so that days change on the way.
            if (number % 200 == 0)
                clock.Now += TimeSpan.FromHours(7);
            var request = Fill((IMessage)Activator.CreateInstance(requests[random.Next(requests.Length)])!);
            await client.Send(request);
            // A request may be ignored, so the loop waits for the heartbeat's answer instead,
            // which also shows that the line is still alive.
            await client.Send(new ClientMessage.HeartbeatConnectReq_0());
            await client.Next<ClientMessage.HeartbeatConnectResp_0>();
            Assert.DoesNotContain(log, line => line.Contains("Exception"));
        }
        Assert.Equal((true, true, true), await Do(player =>
            (player.Record.Money >= 0, player.Record.Jewel >= 0, player.State<HeldItems>().Values.All(pile => pile.Count > 0))));
    }

    /// <summary>Somebody who has a little of everything, and an association of their own.</summary>
    void Endow(Player player)
    {
        var (hall, record) = (server.Hall, player.Record);
        player.TakeFigure(new() { Id = Man, ModelData = "{}" }, hall.Now);
        record.Name = "陳伯";
        record.Lv = 60;
        record.Money = 5_000_000;
        record.Jewel = 50_000;
        hall.Associations.Found(player, "茶會", label: 1, emblem: 1);
        hall.Ledger.Give(player,
            hall.Tables.Rows<ItemData>().Keys.Select(item => Reward.Item(item, 50)).Concat(hall.PetBook.Pool.Take(30)));
        // Ids of four tables are thrown together, so a request is often given a key of the wrong
        // kind.
        keys =
        [
            .. hall.Tables.Rows<ItemData>().Keys, .. hall.Tables.Rows<GoodsData>().Keys,
            .. hall.Tables.Rows<MissionData>().Keys, .. hall.Tables.Rows<RoleClothingData>().Keys,
        ];
        people = [.. hall.Regulars.All.Take(20).Select(regular => regular.Id), player.Id, "", "C00000011"];
    }

    /// <summary>
    /// Single fields get a value each, lists get none to three, and maps stay empty.
    /// </summary>
    IMessage Fill(IMessage message)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (!field.IsRepeated)
            {
                field.Accessor.SetValue(message, Any(field));
            }
            else if (!field.IsMap)
            {
                var values = Enumerable.Range(0, random.Next(4)).Select(_ => Any(field)).ToList();
                values.ForEach(value => ((IList)field.Accessor.GetValue(message)).Add(value));
            }
        }
        return message;
    }

    /// <summary>
    /// A message field is filled by Fill in turn, so a message type that held itself as a single
    /// field would never end. A field type that is missing here stops the test instead of being
    /// left empty.
    /// </summary>
    object Any(FieldDescriptor field) => field.FieldType switch
    {
        FieldType.Message => Fill(field.MessageType.Parser.ParseFrom([])),
        FieldType.String => random.Next(8) == 0 ? new('茶', random.Next(300)) : people[random.Next(people.Length)],
        FieldType.Bytes => ByteString.CopyFrom(1, 255, 7),
        FieldType.Bool => random.Next(2) == 0,
        FieldType.Int64 => Number(),
        FieldType.Int32 => (int)Number(),
        _ => throw new NotSupportedException($"{field.FieldType}"),
    };

    /// <summary>
    /// Of eight draws, two on average give a known key and two a number from 1 to 11; the others
    /// are zero or just below it, the limits of the types, or anything under 1000. Cast to int,
    /// long.MaxValue becomes -1.
    /// </summary>
    long Number() => random.Next(8) switch
    {
        0 => random.Next(-2, 1),
        1 => int.MaxValue,
        2 => random.Next(2) == 0 ? int.MinValue : long.MaxValue,
        3 or 4 => keys[random.Next(keys.Length)],
        5 => random.Next(1000),
        _ => random.Next(1, 12),
    };
}
