using Game;

namespace Flows;

/// <summary>Chooses other emoji for the table.</summary>
public sealed class EmojiEditor : SocialFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        ScreenManager.Instance.CreateMenu(UIPath.UI_EmojiEditor);
        var before = LocalPlayerData.player!.UseEmoji.ToArray();
        await player.Click("ViewEmojiEditor/UIEmojiEditor(Clone)/RoleEmoji/Viewport/Content/cell_2");
        await player.Click("ViewEmojiEditor/UIEmojiEditor(Clone)/Close");
        await player.Until(() => LocalPlayerData.player.UseEmoji.Count == before.Length - 1, "the server has taken the choice");
        ScreenManager.Instance.CreateMenu(UIPath.UI_EmojiEditor);
        await player.Wait(2);
    }
}
