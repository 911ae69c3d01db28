/*
 * Plays the whole PetSkill flow at the other table, then lets the pets of the other players use
 * their skill too. Each of their figures is given the cat's model first, so there is a pet to
 * animate and to measure.
 */
using Game;
using Game.Fight;
using Game.General;

namespace Flows;

/// <summary>The same at the table in space, where the pets of the others fly to the cards.</summary>
public sealed class PetSkill3d : PetSkill
{
    protected override bool IsFlat => false;

    public override async Task Play(Player player)
    {
        await base.Play(player);
        var others = FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo
            .Select(other => ViewPlayer.Instance.Find(other.PlayerId)!.Figure).ToArray();
        foreach (var (seat, figure) in others.Index())
        {
            figure.SetPetModel(DataManager.Instance.PetTable[Kennel.Cat], ispaiju: true, ModelContainer.FigureLayer);
            figure.OnPlayPetSkillAnim(seat);
        }
        await player.Wait(1.5f);
        // Height is set to zero, so only the distance on the ground counts: less than .1 from the
        // origin.
        Expect(Array.TrueForAll(others, figure => (figure.Pet!.Transform.Position with { Y = 0 }).Length() < .1f),
            "they come down in the middle of the table");
    }
}
