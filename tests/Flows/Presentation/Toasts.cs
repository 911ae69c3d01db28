using Game;

namespace Flows;

/// <summary>News run across the lobby, and a short message says what has been done.</summary>
public sealed class Toasts : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        PWTool.ShowHorseLamp("<color=#F2CB7C>旺角美姐</color>抽中<color=#FFCE58FF> SSR 銀杏髮簪 </color>");
        PWTool.ShowHorseLamp("<color=#F2CB7C>小樂</color>贏得金盃賽");
        await player.Wait(2);
        Helper.Copy("G-20261024");
        PWTool.ShowMinTips("這一句不會出現", canRepeat: false);
        await player.Wait(2);
    }
}
