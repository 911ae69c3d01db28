/*
 * Reads battery and network delay at the start and then every half second, and turns each reading
 * into a number of lit bars.
 */
namespace Game.Hall;

/// <summary>Shows how fast the line is and how full the battery, each in up to three bars.</summary>
public sealed class PhoneStatus : IL_UIBase
{
    const float Pause = .5f;
    const string Delay = "BaseButton/PlayerData/PhoneData/Delay", Battery = "BaseButton/PlayerData/PhoneData/Dian/Level";

    /// <summary>
    /// In milliseconds; -1 matches no delay of zero or more, so the first such reading is drawn.
    /// </summary>
    int shownDelay = -1;

    protected override void Started()
    {
        RegistButtonAction(Delay, () =>
            SetActive(SceneObject, $"{Delay}/Image", SceneObject.Find($"{Delay}/Image") is { IsActive: false }));
        UpdatePhoneData();
        ILInvokeRepeating(UpdatePhoneData, Pause, Pause);
    }

    void UpdatePhoneData()
    {
        Light(Battery, Device.Battery switch { < .2f => 1, < .4f => 2, _ => 3 });
        var delay = (int)(NetControl.instance.GameDefer * 1000);
        if (delay == shownDelay)
            return;
        shownDelay = delay;
        // A bound itself still earns the better step: 300 ms lights three bars, 301 two, 1001
        // none.
        Light($"{Delay}/Level", delay switch { > 1000 => 0, > 500 => 1, > 300 => 2, _ => 3 });
        SetText($"{Delay}/Image/Text", $"{delay}ms");
    }

    void Light(string path, int count)
    {
        if (SceneObject.Find(path) is not { } bars)
            return;
        for (var i = 0; i < bars.Transform.Children.Count; i++)
            bars.Transform.Children[i].SceneObject.IsActive = i < count;
    }
}
