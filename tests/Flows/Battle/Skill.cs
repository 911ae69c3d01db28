/*
 * Seats the player and starts the skill display directly with three invented records, so that it
 * doesn't depend on the cards being played.
 */
using Game;
using Game.Fight;

namespace Flows;

/// <summary>Skill cards raise the player's win at the card table.</summary>
public sealed class Skill : Flow
{
    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        await player.Wait(6);
        var others = FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo;
        // One record belongs to another player and two to the local one, so both sides occur. The
        // callback does nothing, as the flow watches the screen instead.
        ViewSkillEffect.TriggerEffect(new()
        {
            DiFenData =
            {
                new PlayerBroadMessage.diFenData { SkillId = 3021, SkillPlayerId = others[0].PlayerId, DiFenRecords = 80 },
                new PlayerBroadMessage.diFenData { SkillId = 1121, SkillPlayerId = LocalPlayerData.id, DiFenRecords = 240 },
                new PlayerBroadMessage.diFenData { SkillId = 3121, SkillPlayerId = LocalPlayerData.id, DiFenRecords = 240 },
            },
        }, static () => { });
        await player.Until(() => player.Sees("SkillEffect(Clone)/Font"), "the card is presented");
        await player.Wait(.6f);
    }
}
