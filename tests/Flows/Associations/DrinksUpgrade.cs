/*
 * Presses the upgrade button at the counter that the base Play leaves open, and ends there without
 * buying.
 */
namespace Flows;

/// <summary>What a larger jar costs.</summary>
public sealed class DrinksUpgrade : Drinks
{
    public override async Task Play(Player player)
    {
        await base.Play(player);
        await player.Click($"{Panel}/Panel2/State/UpGrade");
        await player.Wait(.6f);
    }
}
