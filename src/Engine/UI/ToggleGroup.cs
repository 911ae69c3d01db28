namespace Ginkgo;

/// <summary>Toggles of which one at most is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>A click on the chosen one switches it off, and none is left.</summary>
    public bool MayBeEmpty { get; set; }

    public IReadOnlyList<Toggle> Toggles => toggles;

    /// <summary>The one that is on.</summary>
    public Toggle? Chosen => toggles.Find(static toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.IsOn)
            SwitchOffOthers(toggle, isTold: true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOffOthers(Toggle chosen, bool isTold)
    {
        foreach (var toggle in toggles.ToArray())
        {
            if (toggle == chosen)
                continue;
            if (isTold)
                toggle.IsOn = false;
            else
                toggle.SetSilently(false);
        }
    }
}
