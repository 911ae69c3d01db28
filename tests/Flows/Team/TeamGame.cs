using Game.Fight;

namespace Flows;

/// <summary>Both of a team get ready, and sit down at one table, also where the player clicks everything twice.</summary>
public sealed class TeamGame : Team
{
    public override async Task Play(Player player)
    {
        await base.Play(player);
        var partner = PlayerManager.PartnerId;
        await player.ClickTwice(StartGame, .15f);
        await player.Until(() => player.Sees("UIFight(Clone)"), "the card table is there");
        Expect(FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Any(other => other.PlayerId == partner),
            "the partner sits there, too");
        await player.Wait(3);
    }
}
