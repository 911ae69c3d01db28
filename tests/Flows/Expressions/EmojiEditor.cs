using Game;

namespace Flows;

/// <summary>Chooses other emoji for the table. Each choice counts at once: the player may end the program from here.</summary>
public sealed class EmojiEditor : SocialFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        ScreenManager.Instance.CreateMenu(UIPath.UI_EmojiEditor);
        var before = LocalPlayerData.player!.UseEmoji.ToArray();
        await player.Click("ViewEmojiEditor/UIEmojiEditor(Clone)/RoleEmoji/Viewport/Content/cell_2");
        await player.Until(() => LocalPlayerData.player.UseEmoji.Count == before.Length - 1, "the server has taken the choice");
        await player.Click("ViewEmojiEditor/UIEmojiEditor(Clone)/Close");
        ScreenManager.Instance.CreateMenu(UIPath.UI_EmojiEditor);
        await player.Wait(2);
    }
}
