namespace Game.Hall;

/// <summary>
/// Counts down the roles that the player holds on trial.
/// When a trial ends, the role loses its cards, and the player is moved off it.
/// </summary>
public static class RoleTrials
{
    /// <summary>The end of each trial, in Unix milliseconds.</summary>
    static readonly Dictionary<int, long> ends = [];

    /// <summary>A trial has ended.</summary>
    public static event Action<int>? OnRolePast;

    public static bool IsOn(int roleId) => ends.ContainsKey(roleId);

    /// <summary>The seconds that a trial has left, rounded up; -1 for roles that aren't on trial.</summary>
    public static long GetTime(int roleId) =>
        ends.TryGetValue(roleId, out var end) ? Math.Max(0, end - ServerTimeManager.GetServerUnixTime() + 999) / 1000 : -1;

    internal static void Begin(PlayerMessage.MsgRole role) => ends[role.Id] = ServerTimeManager.GetServerUnixTime() + role.LastTime;

    /// <summary>The role has come for good.</summary>
    internal static void Drop(int roleId) => ends.Remove(roleId);

    internal static void Forget() => ends.Clear();

    /// <summary>Ends the trials whose time is over.</summary>
    internal static void Look()
    {
        foreach (var id in ends.Keys.Where(id => GetTime(id) == 0).ToArray())
            End(RoleManager.myRoleList[id]);
    }

    /// <summary>Takes its cards off a role whose trial is over. They can be used elsewhere at once.</summary>
    internal static void LayCardsDown(PlayerMessage.MsgRole role)
    {
        foreach (var groove in role.MsgSkillCardGrooves)
        {
            NetControl.Request(new SkillMessage.DisboardSkillCardReq_2003
            {
                RoleId = role.Id,
                GroovesType = groove.Type,
                SkillCardId = groove.SkillCardId,
            });
        }
        role.MsgSkillCardGrooves.Clear();
    }

    static void End(PlayerMessage.MsgRole role)
    {
        Drop(role.Id);
        role.LastTime = 0;
        LayCardsDown(role);
        var player = LocalPlayerData.player;
        if (player?.MsgRole?.Id == role.Id)
            NetControl.Request(new PlayerMessage.GetNowUseRoleReq_1103());
        if (player?.Ioc == $"{role.Id}")
            NetControl.Request(new PlayerMessage.UpdatePlayerIocReq_1007 { Ioc = $"{player.CreateRoleId}" });
        OnRolePast?.Invoke(role.Id);
    }
}
