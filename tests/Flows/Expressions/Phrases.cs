using Game;
using static Game.Data.Gender;

namespace Flows;

/// <summary>Buys a phrase and takes it along, also while the other language is heard.</summary>
public sealed class Phrases : SocialFlow
{
    const string Rows = "UIFastSayEditor(Clone)/RoleFastSay/Viewport/Content";

    public override async Task Play(Player player)
    {
        await Enter(player);
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayEditor);
        await player.Click($"{Rows}/117");
        await player.Click("UITip(Clone)/Yes");
        await player.Until(() => RoleManager.GetRole(Woman)!.UnlockHotLanguage.Contains(117), "the phrase is the player's");
        await player.Click("UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel/Ensure");
        await player.Click($"{Rows}/117");
        await player.Until(() => LocalPlayerData.player!.UseHotLanguage.Contains(117), "the server has taken the choice");
        await player.Click("UIFastSayEditor(Clone)/Close");
        Config.Language = "P_";
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayEditor);
        await player.Until(() => player.Sees($"{Rows}/116"), "the phrases of the other language are there");
        await player.Click("UIFastSayEditor(Clone)/Close");
        await player.Wait(2);
        Expect(LocalPlayerData.player!.UseHotLanguage.Contains(117), "the phrase is still chosen");
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayEditor);
        await player.Wait(1);
    }
}
