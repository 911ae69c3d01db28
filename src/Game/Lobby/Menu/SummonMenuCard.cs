/*
 * Shows or hides the Free sign by the FreeDraw mark, checked again when EggManager or PetManager
 * tells a change.
 */
namespace Game.Hall;

/// <summary>召喚: whether a draw is free today.</summary>
public sealed class SummonMenuCard : MenuCard
{
    protected override string Screen => UIPath.UI_Summon;

    protected override void Created()
    {
        base.Created();
        EggManager.Listen(this, RefreshAt);
        PetManager.Listen(this, RefreshAt);
    }

    protected override void Refresh() => SceneObject.SetActive("Free", Mark.Shows("FreeDraw"));
}
