namespace Game;

/// <summary>Shows the game's costlier effects, or leaves them out, as each player wants it on this device.</summary>
public static class GameEnvSetting
{
    /// <summary>Leaves, sparks and whatever else flies about.</summary>
    public static bool PhysEffect
    {
        set => Particles.AreShown = value;
    }

    /// <summary>Smooth edges on figures and furniture.</summary>
    public static bool CameraEffect
    {
        set => Scene.Current.Space.IsSmooth = value;
    }

    /// <summary>Begins with everything shown for whoever hasn't chosen on this device yet.</summary>
    public static void Init()
    {
        Helper.Info($"Ram: {Device.MemoryMegabytes / 1024}");
        if (!PlayerSwitch.IsSet(PlayerSwitch.Effects))
            PlayerSwitch.Set(PlayerSwitch.Effects, isOn: true);
        Apply();
    }

    /// <summary>Makes the player's wish hold at once.</summary>
    public static void Apply() => PhysEffect = CameraEffect = PlayerSwitch.IsOn(PlayerSwitch.Effects);
}
