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
        await HearYes(player);
        await player.Click(Next);
        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "the partner stands in the lobby");
    }
}
