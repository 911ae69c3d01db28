using Game.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.General;

/// <summary>The saved shape of a figure: a place from 0 to 1 for each slider, and its colours. What is missing gets a default.</summary>
public sealed class RoleModelData
{
    /// <summary>Sliders that get a random place, so that every figure looks like somebody; the others have a fixed one.</summary>
    static readonly BodyPart[] free = [.. Enum.GetValues<BodyPart>().Except([BodyPart.CheekSize, BodyPart.Height, BodyPart.Hand_Size])];

    static readonly BodyPart[] womensOnly = [BodyPart.Chest_Size, BodyPart.Chest_X_Position, BodyPart.Chest_Y_Position];

    readonly JObject values;

    public RoleModelData(string text, int sex)
    {
        values = Parse(text);
        foreach (var part in free)
        {
            if (sex == Gender.Man && womensOnly.Contains(part) || !values.ContainsKey($"{part}"))
                values[$"{part}"] = GetDefault(part, sex);
        }
        SetMissing("Color_Hair", sex == Gender.Man ? "1F1F1FFF" : "50A0E0FF");
        SetMissing("Color_Body", sex == Gender.Man ? "F8DEBDFF" : "FFECDDFF");

        void SetMissing(string key, string value)
        {
            if (!values.ContainsKey(key))
                values[key] = value;
        }
    }

    /// <summary>
    /// Reads saved values, all as texts. A slider whose value makes no sense rests in one place,
    /// so that everybody sees the same figure. Other nonsense is left out.
    /// </summary>
    public static JObject Parse(string text)
    {
        try
        {
            var values = text == "" ? [] : JObject.Parse(text);
            foreach (var member in values.Properties().ToArray())
            {
                if (member.Value is JValue value && value.Value<string>() is { } words && ShapeValue.MakesSense(member.Name, words))
                    member.Value = words;
                else if (Enum.TryParse<BodyPart>(member.Name, out var part))
                    member.Value = $"{RestOf(part)}";
                else
                    member.Remove();
            }
            return values;
        }
        catch (JsonException unreadable)
        {
            Log.Warning($"a figure's shape can't be read: {unreadable.Message}");
            return [];
        }
    }

    /// <summary>The place that a slider has when nobody has chosen one.</summary>
    public static string GetDefault(BodyPart part, int sex) => part switch
    {
        BodyPart.Chest_Size when sex == Gender.Man => "0",
        BodyPart.Chest_X_Position or BodyPart.Chest_Y_Position when sex == Gender.Man => "1",
        BodyPart.Height => "1",
        _ => (Random.Shared.Next(11) / 10f).ToString(),
    };

    /// <summary>A slider's place.</summary>
    public float this[BodyPart part] => ShapeValue.ReadPlace(values[$"{part}"]?.Value<string>() ?? "") ?? RestOf(part);

    public Color? this[ColorPart part] =>
        values[$"Color_{part}"]?.Value<string>() is { } hex && Color.TryParse(hex, out var color) ? color : null;

    static float RestOf(BodyPart part) => part == BodyPart.Height ? 1 : .5f;

    public override string ToString() => values.ToString(Newtonsoft.Json.Formatting.None);
}
