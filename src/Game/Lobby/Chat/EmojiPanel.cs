using Game.Data;

namespace Game.Hall;

/// <summary>Offers the emoji that the player has at hand, in a panel made from the template of this name.</summary>
public static class EmojiPanel
{
    /// <param name="onChosen">Gets the words that stand for the emoji.</param>
    public static void Fill(SceneObject panel, Action<string> onChosen)
    {
        panel.OnPress("Close", () => panel.IsActive = false, sound: "Close");
        AddCells(panel.Find("Item")!, panel.Find<ScrollRect>("RoleEmoji")!.Content!, id =>
        {
            panel.IsActive = false;
            onChosen($"{ChatMark.Emoji}{id}");
        });
    }

    /// <summary>Adds a cell for each of the emoji to a list.</summary>
    /// <returns>How many there are.</returns>
    public static int AddCells(SceneObject pattern, Transform list, Action<int> onChosen)
    {
        var own = DataManager.Instance.RoleEmojiTable.Values.Where(emoji => LocalPlayerData.player!.UseEmoji.Contains(emoji.id)).ToList();
        foreach (var emoji in own)
        {
            var cell = pattern.Clone(list);
            (cell.Name, cell.IsActive) = ($"{emoji.id}", true);
            cell.SetImage("Icon", emoji.emoji);
            cell.OnPress("Icon", () => onChosen(emoji.id));
        }
        return own.Count;
    }
}
