using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// News run across the lobby, and a short message says what has been done.
/// Several at once stand in one column, also where a window leaves no room.
/// </summary>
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
        await player.Wait(4);

        ScreenManager.Instance.CreateMenu("UIStoreSystem");
        await player.Wait(1.5f);
        string[] messages = ["領取成功", "金幣不足，請先換一些再來", "已複製"];
        foreach (var words in messages)
            PWTool.ShowMinTips(words, canRepeat: true);
        await player.Wait(2);
        var places = Scene.Current.Roots
            .SelectMany(root => root.GetComponentsBelow<IL_UIExplain>())
            .Select(message => ((RectTransform)message.Transform).AnchoredPosition)
            .ToArray();
        Expect(places.Length == messages.Length && places.All(place => MathF.Abs(place.X - places[0].X) < 1), "they stand in one column");
        Expect(places.Zip(places.Skip(1)).All(pair => pair.First.Y - pair.Second.Y is > 52 and < 70), "each stands below the one before");
    }
}
