using Game.Data;
using Practice.Accounts;
using Practice.Companions;
using Practice.Hall;

namespace Practice.Yard;

/// <summary>Lets players call pets with a flute. Each call stands for itself, by the chances that the scrolls show.</summary>
sealed class PetCalls : IFeature
{
    /// <summary>The place of the flute among the machines that have free draws.</summary>
    const int Flute = 0;

    public void Listen(HallLoop hall) => hall.On<PetMessage.PetGetReq_8109>((session, request) =>
    {
        var player = session.Player!;
        var call = (PetCall)request.ReqType;
        var free = DrawsOfDay.Of(player, hall).Free;
        var used = free.GetValueOrDefault(Flute);
        if (call == PetCall.OneForGold && used < hall.PetBook.Settings.petRecruitFree + hall.Privileges.Sum(player, Privilege.FreeDraws))
        {
            free[Flute] = ++used;
        }
        else if (!Enum.IsDefined(call)
            || call != PetCall.Look && !hall.Ledger.Pay(session,
                [PetPrice.OfCall(hall.PetBook.Settings, call, player.State<HeldItems>().CountOf)], request.IsCostJewel))
        {
            return;
        }
        if (call != PetCall.Look)
        {
            hall.News.TellOfLuck(player.Record.Name, hall.Ledger.Give(player,
                Enumerable.Range(0, PetPrice.CountOf(call)).Select(_ => hall.Random.Pick(hall.PetBook.Pool))));
        }
        session.Send(new PetMessage.PetGetResp_8109 { ReqType = request.ReqType, UseFreeTimes = used });
    });
}
