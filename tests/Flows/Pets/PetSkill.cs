using Game.Fight;

namespace Flows;

/// <summary>A pet uses its skill when its owner plays their first cards, and the bonus on the plate grows at once.</summary>
public class PetSkill : Flow
{
    protected virtual bool IsFlat => true;

    public override async Task Play(Player player)
    {
        await Kennel.Enter(player);
        await player.TakeSeat(IsFlat);
        PlayerBroadMessage.PetAddChangeNotifyResp_23? news = null;
        FightManager.Instance.OnGameEvent += (type, content) =>
            news = type == GameEventType.OnPetAdd ? (PlayerBroadMessage.PetAddChangeNotifyResp_23)content! : news;
        var own = FightManager.Instance.localPlayerInfo!.MyMsgPlayerInfo;
        // Some servers don't repeat here which pet the player's own record names.
        own.PetFightTId = 0;
        while (news?.TargetPlayerId != own.PlayerId)
        {
            await player.Until(() => player.IsOnTurn || news?.TargetPlayerId == own.PlayerId, "it is the player's turn");
            if (player.IsOnTurn)
                await PlayHint(player);
        }
        await player.Until(() => player.Sees("PetSkillEffect(Clone)/Panel"), "the pet shows its skill");
        await player.Wait(.7f);
        var bonus = player.Read($"UIFight(Clone)/Player/{own.Weizhi}/Plate/Bonus/PetAdd");
        Expect(bonus == FightKit.Bonus(news!.PetAddData[0].PetAdd), "the plate shows the new bonus");
    }

    static async Task PlayHint(Player player)
    {
        await player.TakeHint();
        await player.Wait(.3f);
        if (player.CanClick("UIFight(Clone)/Control/BaseRight/Da"))
            await player.Click("UIFight(Clone)/Control/BaseRight/Da");
        await player.Wait(.3f);
    }
}
