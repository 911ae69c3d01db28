using System.Globalization;
using System.Text.Json;

namespace Practice.Accounts;

/// <summary>Knows the texts that give figures their shape: sliders and colours by name.</summary>
static class FigureShape
{
    const int LongestText = 4000;

    const string Sliders = """
        Chest_Size Chest_X_Position Chest_Y_Position Pelvis_Size Waist_Size Shoulder_Size Neck_Size
        BigArm_Size UpperArm_Size SmallArm_Size UpperLeg_Size SmallLeg_Size
        Eyes_Size Eyes_Y_Rotation LateralCanthus_Y_Position UpperEyelid_Y_Position
        Eyebrow_X_Size Eyebrow_Y_Size Eyebrow_X_Position EyebrowSpacing_X_Postion
        Nose_Size Nose_X_Position Mouth_Size Mouth_X_Position Jaw_Size Jaw_X_Position Ear_Size Ear_Z_Position
        """;

    /// <summary>A figure like many others, with nothing far from the middle: without colours its hair is dark and its skin light.</summary>
    public static string Any(Random random, string? hairColor = null, string? skinColor = null)
    {
        var sliders = Sliders.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
            .Select(name => $"\"{name}\":{(random.Next(3, 8) / 10f).ToString(CultureInfo.InvariantCulture)}");
        return $$"""{{{string.Join(",", sliders)}},"Color_Hair":"{{hairColor ?? "3A2831FF"}}","Color_Body":"{{skinColor ?? "FFECDDFF"}}","Color_Eye":"FFFFFFFF"}""";
    }

    /// <summary>Whether a client's text can be read by all others who will see the figure.</summary>
    public static bool IsSound(string text)
    {
        if (text.Length is 0 or > LongestText)
            return false;
        try
        {
            using var shape = JsonDocument.Parse(text);
            return shape.RootElement.ValueKind == JsonValueKind.Object
                && shape.RootElement.EnumerateObject().All(part => part.Value.ValueKind is JsonValueKind.String or JsonValueKind.Number);
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
