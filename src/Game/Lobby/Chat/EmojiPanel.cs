namespace Game.Hall;

/// <summary>Offers the emoji that the player has at hand, in a panel made from the template of this name.</summary>
public static class EmojiPanel
{
    /// <param name="onChosen">Gets the words that stand for the emoji.</param>
    public static void Fill(SceneObject panel, Action<string> onChosen)
    {
        IL_UIBase.SetButtonAction(panel, "Close", () => panel.IsActive = false);
        var pattern = panel.Find("Item")!;
        foreach (var emoji in DataManager.Instance.RoleEmojiTable.Values.Where(emoji => LocalPlayerData.player!.UseEmoji.Contains(emoji.id)))
        {
            var cell = pattern.Clone(panel.Transform.Find("RoleEmoji"));
            (cell.Name, cell.IsActive) = ($"{emoji.id}", true);
            IL_UIBase.SetImage(cell, "Icon", emoji.emoji);
            IL_UIBase.SetButtonAction(cell, "Icon", () =>
            {
                Globle.AudioManager.PlaySound("Menu");
                panel.IsActive = false;
                onChosen($"{ChatWords.EmojiTag}{emoji.id}");
            });
        }
    }
}
