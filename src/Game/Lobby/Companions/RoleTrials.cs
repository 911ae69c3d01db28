namespace Game.Hall;

/// <summary>Counts down the roles that the player holds on trial. When a trial ends, the role loses its cards, and the player is moved off it.</summary>
public static class RoleTrials
{
    static readonly Dictionary<int, long> secondsLeft = [];

    /// <summary>A trial has ended.</summary>
    public static event Action<int>? OnRolePast;

    public static bool IsOn(int roleId) => secondsLeft.ContainsKey(roleId);

    /// <summary>The seconds that a trial has left; -1 for roles that aren't on trial.</summary>
    public static long GetTime(int roleId) => secondsLeft.GetValueOrDefault(roleId, -1);

    /// <summary>Rounded up: the server is asked who sits with the player at the end, and must know by then that the trial is over.</summary>
    internal static void Begin(PlayerMessage.MsgRole role) => secondsLeft[role.Id] = (role.LastTime + 999) / 1000;

    /// <summary>The role has come for good.</summary>
    internal static void Drop(int roleId) => secondsLeft.Remove(roleId);

    internal static void Forget() => secondsLeft.Clear();

    internal static void CountSecond()
    {
        foreach (var (id, left) in secondsLeft.ToArray())
        {
            if (left > 0)
                secondsLeft[id] = left - 1;
            else
                End(RoleManager.myRoleList[id]);
        }
    }

    static void End(PlayerMessage.MsgRole role)
    {
        Drop(role.Id);
        role.LastTime = 0;
        foreach (var groove in role.MsgSkillCardGrooves)
            NetControl.Request(new SkillMessage.DisboardSkillCardReq_2003 { RoleId = role.Id, GroovesType = groove.Type, SkillCardId = groove.SkillCardId });
        role.MsgSkillCardGrooves.Clear();
        var player = LocalPlayerData.player;
        if (player?.MsgRole?.Id == role.Id)
            NetControl.Request(new PlayerMessage.GetNowUseRoleReq_1103());
        if (player?.Ioc == $"{role.Id}")
            NetControl.Request(new PlayerMessage.UpdatePlayerIocReq_1007 { Ioc = $"{player.CreateRoleId}" });
        OnRolePast?.Invoke(role.Id);
    }
}
