using Game;

namespace Flows;

/// <summary>Opens a window and shows a short message over it: "toast-UIStoreSystem". It may hide nothing that one looks at.</summary>
public sealed class Toast(string window) : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        if (window != "lobby")
            ScreenManager.Instance.CreateMenu(window);
        await player.Wait(1.5f);
        PWTool.ShowMinTips("領取成功", canRepeat: true);
        await player.Wait(2);
    }
}
