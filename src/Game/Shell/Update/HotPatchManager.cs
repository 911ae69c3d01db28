using Game.Data;
using Quorvel.Core.Bases;

namespace Game;

/// <summary>Says which patch of the program's code runs. This program takes none: it is replaced as a whole.</summary>
public sealed class HotPatchManager : Singleton<HotPatchManager>
{
    const string NoPatch = "N";

    /// <summary>Shows "E" where a patch was named.</summary>
    public string CurrentPatchVersion { get; private set; } = NoPatch;

    /// <summary>What players read of the patch: nothing, unless they lack one.</summary>
    public string Notice => CurrentPatchVersion == NoPatch ? "" : TextLanguage.Choose("修正未加载", "修正未載入");

    public void LoadAndUpdate(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return;
        Helper.Info($"HotPatchManager: {path} is left out, for nothing here can load it");
        CurrentPatchVersion = "E";
    }
}
