/*
 * Keeps one list per name and player as a JSON array in the preferences, reads it again when the
 * player's id has changed since the last access, and writes it out after each real change.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game;

/// <summary>What a player has looked at on this device, by its ids.</summary>
public sealed class SeenThings<T>(string name)
{
    string player = "";
    List<T> things = [];

    string Key => $"{name}_{LocalPlayerData.id}";

    /// <summary>Read anew for each player who comes.</summary>
    List<T> Things
    {
        get
        {
            if (player != LocalPlayerData.id)
                (player, things) = (LocalPlayerData.id, Read());
            return things;
        }
    }

    public bool Contains(T thing) => Things.Contains(thing);

    public void Add(T thing)
    {
        // Remove takes out only the first match, so a duplicate would outlive it.
        if (Contains(thing))
            return;
        Things.Add(thing);
        Save();
    }

    public void Remove(T thing)
    {
        if (Things.Remove(thing))
            Save();
    }

    List<T> Read()
    {
        try
        {
            return JArray.Parse(Preferences.Player.GetText(Key, "[]")).ToObject<List<T>>()!;
        }
        catch (Exception unreadable) when (unreadable is JsonException or FormatException or OverflowException or ArgumentException)
        {
            // Text that doesn't parse counts as nothing seen; the next change overwrites it.
            return [];
        }
    }

    /// <summary>
    /// Call it only after Things: the key follows the present player, while the field may still
    /// hold the last one's list.
    /// </summary>
    void Save()
    {
        Preferences.Player.Set(Key, JsonConvert.SerializeObject(things));
        Preferences.Player.Save();
    }
}
