namespace Game.Hall;

/// <summary>What players are thanked for when they have done it. So far that is bringing guests.</summary>
public sealed class MissionManager : ManagerBase<MissionManager>
{
    /// <summary>How many guests have reached each level; none before the first answer.</summary>
    public static PlayerMessage.inviteTaskInfoResp_1042? mInviteTaskData { get; private set; }

    /// <param name="reqType">0 asks for the state, anything else takes the reward of a task.</param>
    public static Pending? ReqInviteTaskData(int reqType, int id, params Button?[] buttons)
    {
        var request = new PlayerMessage.inviteTaskInfoReq_1042 { ReqType = reqType };
        if (reqType != 0)
        {
            if (id == 0)
                throw new ArgumentException("無效數據", nameof(id));
            if (mInviteTaskData?.TaskData.FirstOrDefault(task => task.Id == id) is not { } held)
                return null;
            (request.Id, request.Num) = (id, held.Num);
        }
        return Pending.Send<PlayerMessage.inviteTaskInfoResp_1042>(request, buttons);
    }

    protected internal override void Forget() => mInviteTaskData = null;

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.inviteTaskInfoResp_1042>(answer =>
        {
            mInviteTaskData = answer;
            Tell(DataEvent.OnGetInviteTaskData, answer);
        });
    }
}
