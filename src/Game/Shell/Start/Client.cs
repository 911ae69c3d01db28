namespace Game;

/// <summary>The way in: wakes the root of the scene, from which everything else follows.</summary>
public static class Client
{
    /// <summary>The archive with all that shows before any download.</summary>
    const string BootArchive = "Boot";

    /// <summary>Reads what the first screen needs. Any thread may do it while the window opens; without it the start is slower.</summary>
    public static void Prepare()
    {
        OpenBoot();
        _ = (Font.Sans, Font.Serif, Preferences.Player);
    }

    /// <summary>Begins the game in a loop that somebody else runs. Folders and <see cref="Config"/> are set by then.</summary>
    public static void Start(FrameLoop loop)
    {
        ComponentType.Register(typeof(Client).Assembly);
        loop.Receive.Add(() => MessageManager.Instance.HandOut());
        var boot = OpenBoot()
            ?? throw new FileNotFoundException($"{Folders.Packed} lacks the archive {BootArchive}: this program isn't complete");
        boot.Load<Template>("Root")!.Create().Name = "Root";
    }

    static Archive? OpenBoot() => ArchiveTable.Open(Path.Combine(Folders.Packed, BootArchive));
}
