using Game.Fight;

namespace Flows;

/// <summary>While the cards are dealt, each pet shows what it adds for its owner, one after the other. Everybody has one here.</summary>
public class PetDeal : Flow
{
    protected virtual bool IsFlat => true;

    public override async Task Play(Player player)
    {
        await Kennel.Enter(player);
        await player.TakeSeat(IsFlat);
        var table = FightManager.Instance;
        table.OnGameEvent += GivePets;
        await player.Until(() => player.Sees("UIFight(Clone)/Feelings/PetBadge(Clone)"), "a pet leans out");
        await player.Wait(2.2f);
        table.OnGameEvent -= GivePets;
    }

    static void GivePets(GameEventType type, object? news)
    {
        if (type != GameEventType.StartGame)
            return;
        foreach (var (place, other) in FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Index())
            (other.PetFightTId, other.PetAdd) = (new[] { 13, 9, 2 }[place], 1200 - 400 * place);
    }
}
