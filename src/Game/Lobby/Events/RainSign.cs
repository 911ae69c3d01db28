using Game.Data;

namespace Game.Hall;

/// <summary>
/// The red packet beside the lantern. While it rains, packets fall through the lobby,
/// and the sign tells how long that lasts.
/// </summary>
public sealed class RainSign : IL_UIBase
{
    const string Sign = "TopRightPart/RedPocket";

    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        RegistButtonAction(Sign, ViewRedPocket.OpenPage);
        ActivityManager.Listen(this, (_, _) => Show());
        Show();
        Every(1, Show);
    }

    void Show()
    {
        var rain = ActivityManager.Find(ActivityType.RedPocket) == null ? null : ActivityManager.GetRedBagData(1);
        var left = Math.Max(0, (rain?.EndTime ?? 0) - ServerTimeManager.GetServerUnixTime() + 999) / 1000;
        SetActive(SceneObject, Sign, rain != null);
        SetActive(SceneObject, "RedPackets", left > 0);
        SetActive(SceneObject, $"{Sign}/Time", left > 0);
        SetActive(SceneObject, $"{Sign}/RedPoint", left > 0 && rain?.Times > 0);
        SetPlainText($"{Sign}/Time/Text", $"{left / 60:00}:{left % 60:00}");
    }
}
