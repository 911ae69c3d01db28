namespace Packer;

/// <summary>What the attributes of an element say, by their names, whatever the letter case.</summary>
public sealed class Settings() : Dictionary<string, Setting>(StringComparer.OrdinalIgnoreCase)
{
    public string? Text(string name) => TryGetValue(name, out var setting) ? setting.Text : null;

    /// <summary>Reads a setting and leaves it out from now on.</summary>
    public string Take(string name) => Remove(name, out var setting) ? setting.Text : "";

    public void CopyTo(Settings others)
    {
        foreach (var (name, setting) in this)
            others[name] = setting;
    }
}
