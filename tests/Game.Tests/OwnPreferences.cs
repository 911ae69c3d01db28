using Ginkgo;

[assembly: AssemblyFixture(typeof(GameTests.OwnPreferences))]

namespace GameTests;

/// <summary>
/// A process reads the preferences once, for whichever test asks first.
/// They must not be those of somebody who plays on this machine.
/// </summary>
public sealed class OwnPreferences : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("game").FullName;

    public OwnPreferences()
    {
        Folders.UseData(folder);
        _ = Preferences.Player;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
