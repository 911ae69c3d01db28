using System.Globalization;

namespace Practice.Accounts;

/// <summary>Gives a shape to figures that nobody has shaped, so that they always look the same.</summary>
static class FigureShape
{
    const string Sliders = """
        Chest_Size Chest_X_Position Chest_Y_Position Pelvis_Size Waist_Size Shoulder_Size Neck_Size
        BigArm_Size UpperArm_Size SmallArm_Size UpperLeg_Size SmallLeg_Size
        Eyes_Size Eyes_Y_Rotation LateralCanthus_Y_Position UpperEyelid_Y_Position
        Eyebrow_X_Size Eyebrow_Y_Size Eyebrow_X_Position EyebrowSpacing_X_Postion
        Nose_Size Nose_X_Position Mouth_Size Mouth_X_Position Jaw_Size Jaw_X_Position Ear_Size Ear_Z_Position
        """;

    /// <summary>A figure like many others: dark hair, and nothing far from the middle.</summary>
    public static string Any(Random random)
    {
        var sliders = Sliders.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
            .Select(name => $"\"{name}\":{(random.Next(3, 8) / 10f).ToString(CultureInfo.InvariantCulture)}");
        return $$"""{{{string.Join(",", sliders)}},"Color_Hair":"3A2831FF"}""";
    }
}
