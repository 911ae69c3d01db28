using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>
/// The text that says where the player's furniture has been put: for each piece by its id, a place and a turn.
/// Empty as long as nothing has a place of its own.
/// </summary>
static class FurnitureLayout
{
    /// <summary>Reads what is in use. Pieces that the table doesn't know are left out.</summary>
    public static Dictionary<int, FurnitureData> Read(IEnumerable<int> used, string layout)
    {
        var places = Helper.ReadObject(layout) ?? [];
        var pieces = new Dictionary<int, FurnitureData>();
        foreach (var id in used)
        {
            if (DataManager.Instance.RoleFurnitureTable.TryGetValue(id, out var row))
            {
                pieces[id] = places[$"{id}"] is JObject at
                    ? new(id, row.type, ReadPoint(at, "pos"), ReadPoint(at, "rot"))
                    : new(id, row.type);
            }
        }
        return pieces;
    }

    public static string Write(IEnumerable<FurnitureData> pieces)
    {
        var layout = new JObject();
        foreach (var (id, _, place, turn) in pieces)
        {
            if (place is not { } at)
                continue;
            layout[$"{id}"] = new JObject
            {
                ["pos_x"] = at.X, ["pos_y"] = at.Y, ["pos_z"] = at.Z,
                ["rot_x"] = turn.X, ["rot_y"] = turn.Y, ["rot_z"] = turn.Z,
            };
        }
        return layout.Count == 0 ? "" : layout.ToString(Newtonsoft.Json.Formatting.None);
    }

    static Vector3 ReadPoint(JObject at, string name) => new(Number(at, name + "_x"), Number(at, name + "_y"), Number(at, name + "_z"));

    static float Number(JObject at, string name) => float.TryParse($"{at[name]}", out var number) && float.IsFinite(number) ? number : 0;
}
