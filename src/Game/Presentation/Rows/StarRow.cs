namespace Game;

/// <summary>Shows the stars of a role in a row made from the template of this name.</summary>
public static class StarRow
{
    const int TopTier = 5;

    /// <summary>Fills the stars from left to right with one tier after the other.</summary>
    /// <param name="value">What <see cref="Tool.GetRoleStar"/> gives.</param>
    public static void Show(SceneObject row, int value)
    {
        var stars = row.Transform.ChildCount;
        var (tier, rest) = Math.DivRem(Math.Min(value, TopTier * stars), stars);
        foreach (var (index, star) in row.Transform.Children.ToArray().Index())
            star.SceneObject.SetImage("", $"星星{(index < rest ? tier + 1 : tier)}");
    }
}
