using Game.Data;
using Practice.Hall;
using static Game.Data.LanternRequest;

namespace Practice.Activities;

/// <summary>Lets players hang up lanterns in the festival, and gives what their road brings.</summary>
sealed class FestivalRoad : IFeature
{
    public void Listen(HallLoop hall)
    {
        var road = new LanternRoad(hall);
        hall.Calendar.Add(ActivityType.GiveActItem);
        hall.Met += road.CloseOld;

        hall.On<ActivityMessage.giveActItemReq_10815>((session, request) =>
        {
            var player = session.Player!;
            if (hall.Calendar.Find(player, ActivityType.GiveActItem, request.ActTypeId) is not { } run)
            {
                // An open page looks once more at the last midnight, when clients say nothing of what isn't reached.
                session.Refuse(request.ReqType is Take or OpenRow or HangUp ? Texts.ActivityOver : Texts.NotReached);
                return;
            }

            // Pages show what they find named here, so a state alone names nothing.
            var taken = new List<int>();
            var row = 0;
            var hung = 0;
            switch (request.ReqType)
            {
                case Take when road.Take(player, run, request.Id) is var refusal and > 0:
                    session.Refuse(refusal);
                    return;
                case Take:
                    taken.AddRange(request.Id);
                    break;
                case OpenRow when !road.Open(session, run, row = request.BuyTypeId):
                case HangUp when !road.HangUp(session, run):
                    return;
                case HangUp:
                    hung = 1;
                    break;
            }

            var answer = road.Describe(player, run);
            (answer.BuyTypeId, answer.GiveNum) = (row, hung);
            answer.Id.Add(taken);
            session.Send(answer);
        });

        hall.Orders.AddSeller((player, goods) => road.FindRow(player, goods)?.Run.End);
        hall.Orders.Delivered += (player, goods) =>
        {
            if (goods.pageId == 0 && road.FindRow(player, goods) is { } found)
                road.Of(player, found.Run).Rows.Add(found.Row);
        };
    }
}
