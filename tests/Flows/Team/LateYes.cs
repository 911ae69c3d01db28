using Game;
using Game.Fight;

namespace Flows;

/// <summary>Somebody says yes while the player reads the result of another game, from where the way then leads to them.</summary>
public sealed class LateYes : Team
{
    const string Next = "ViewResultNew/UIResultNew(Clone)/Panel/FuncRoot/FuncBtn2";

    public override async Task Play(Player player)
    {
        await player.SitDown("銀杏茶客");
        await player.Until(() => FightManager.Instance.IsGamePlaying, "the cards are dealt");
        await player.PlayUntil(Next);
        var hall = player.Server.Hall;
        await hall.Ask(() => hall.Teams.Form(LocalPlayerData.id, hall.Regulars.All[3].Id));
        PlayerManager.OnInviteInfoReq_1590();
        await player.Until(() => PlayerManager.HasPartner, "there is a partner");
        await player.Click(Next);
        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "the partner stands in the lobby");
    }
}
