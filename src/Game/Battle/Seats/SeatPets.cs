using System.Collections;

namespace Game.Fight;

/// <summary>Shows at the seats what the pets do for their owners: their bonus at the deal, and their skills.</summary>
/// <param name="screen">With it everything here ends.</param>
sealed class SeatPets(IL_UIBase screen, Func<string, SeatView?> seatOf)
{
    /// <summary>How long a bonus counts up, and how long it stays when all have done so.</summary>
    const float CountTime = .5f, TimeAfterAll = .5f, TimeAfterChange = .7f;

    static IEnumerable<MsgDataMessage.MsgPlayerInfo> Players =>
        FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Prepend(FightManager.Instance.localPlayerInfo.MyMsgPlayerInfo);

    /// <summary>Everybody's bonus, one after the other.</summary>
    public void ShowAll() => screen.StartILRoutine(Count([.. Players.Where(player => player.PetAdd != 0)], TimeAfterAll));

    /// <summary>A pet has used its skill, and perhaps raised a bonus.</summary>
    public void OnPetAdd(PlayerBroadMessage.PetAddChangeNotifyResp_23 news)
    {
        Present(news.TargetPlayerId, news.PetAddData[0].SkillId);
        var changed = news.PetAddData.Select(change => change.PlayerId).ToHashSet();
        screen.StartILRoutine(Count(
            [.. Players.Where(player => player.PetAdd != 0 && changed.Contains(player.PlayerId))], TimeAfterChange));
    }

    /// <summary>Pets have raised the base score.</summary>
    public void OnPetSkill(PlayerBroadMessage.DiFenChangeNotifyResp_14 news)
    {
        foreach (var entry in news.DiFenData.Where(entry => entry.PetSkill == 1))
            Present(entry.SkillPlayerId, entry.SkillId);
    }

    void Present(string playerId, int skill)
    {
        if (Players.FirstOrDefault(player => player.PlayerId == playerId) is { } owner
            && PetOf(owner) is not 0 and var pet
            && seatOf(playerId)?.Panel.Find("PetSkillEffect") is { } way)
        {
            ViewPetSkillEffect.TriggerEffect(pet, skill, way.Find("Original")!.Transform.Position, way.Find("Target")!.Transform.Position);
        }
    }

    /// <summary>The record of the own seat needn't name the pet: the player's own record does.</summary>
    static int PetOf(MsgDataMessage.MsgPlayerInfo player) =>
        (int)(player.PetFightTId == 0 && player.PlayerId == LocalPlayerData.id ? LocalPlayerData.player!.PetFightTId : player.PetFightTId);

    IEnumerator Count(MsgDataMessage.MsgPlayerInfo[] players, float timeAfter)
    {
        var badges = new List<(Transform Badge, Transform Place)>();
        foreach (var player in players)
        {
            if (Lean(PetOf(player)) is not { } badge || seatOf(player.PlayerId)?.Panel.Find("PetAdd") is not { } place)
                continue;
            badges.Add((badge.Transform, place.Transform));
            for (var time = 0f; time < CountTime; time += Scene.Current.Time.Delta)
            {
                Show(badge, (long)(player.PetAdd * time / CountTime));
                yield return Follow();
            }
            Show(badge, player.PetAdd);
        }
        for (var time = 0f; time < timeAfter; time += Scene.Current.Time.Delta)
            yield return Follow();
        foreach (var (badge, _) in badges)
            badge.SceneObject.Destroy();

        // In space the seats move with the camera.
        object? Follow()
        {
            foreach (var (badge, place) in badges)
                badge.Position = place.Position;
            return null;
        }
    }

    SceneObject? Lean(int kind)
    {
        if (!DataManager.Instance.PetTable.TryGetValue(kind, out var pet)
            || AssetManage.Instance.LoadSceneObject("PetBadge", screen.Transform.Find("Feelings")) is not { } badge)
        {
            return null;
        }
        badge.SetImage("Pet", pet.icon);
        badge.SetImage("Shine", $"shine-{pet.quality}");
        return badge;
    }

    static void Show(SceneObject badge, long bonus) => badge.SetText("Value", FightKit.Bonus(bonus));
}
