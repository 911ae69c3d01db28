using Game.Data;

namespace Game.Hall;

/// <summary>The stories of which the player has taken the reward.</summary>
public sealed class RoleGroupManager : ManagerBase<RoleGroupManager>
{
    public static PlayerMessage.GetRoleCollGiftResp_1561? recGiftResp1561 { get; private set; }

    /// <summary>Whether a reward waits. Only roles that may be used now count.</summary>
    public static bool HasGift => recGiftResp1561 is { } taken && DataManager.Instance.RoleGroupTable.Values
        .Any(story => !taken.GotSigns.Contains(story.id) && RolesOf(story).All(RoleManager.IsRoleValid));

    public static IReadOnlyList<int> RolesOf(RoleGroupData story) => NumberList.Read(story.groupRole);

    public static void OnRoleCollGiftShowReq() =>
        NetControl.Request(new PlayerMessage.GetRoleCollGiftReq_1561 { ReqType = RewardRequest.Look });

    /// <summary>Takes a story's reward. An answer under way that doesn't know of it yet answers an older question.</summary>
    public static void OnGetRoleGroupGiftReq(RoleGroupData story, params Button?[] buttons)
    {
        var claim = Pending.Send<PlayerMessage.GetRoleCollGiftResp_1561>(
            new PlayerMessage.GetRoleCollGiftReq_1561 { Id = story.id, ReqType = RewardRequest.Take },
            answer => answer.GotSigns.Contains(story.id), buttons);
        claim.HoweverLate().Ended += end =>
        {
            if (end != PendingEnd.Answer)
                return;
            PWTool.ShowAwards(story.item);
            SDKMessager.ResourcesChange(true, true, "圖書館", ItemKit.TranslateItemsData(story.item));
        };
    }

    protected internal override void Forget() => recGiftResp1561 = null;

    protected override void Started()
    {
        base.Started();
        Mark.Means("Stories", () => HasGift);
        Receive<PlayerMessage.GetRoleCollGiftResp_1561>(answer =>
        {
            recGiftResp1561 = answer;
            Tell(DataEvent.OnRoleCollGift, answer);
        });
    }
}
