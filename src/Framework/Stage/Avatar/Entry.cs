namespace Quorvel.Stage.Avatar;

/// <summary>How a slider changes one number of a bone: an offset for places and turns, a factor for sizes.</summary>
public sealed class Entry(TransformController bone, Property property)
{
    bool isEnabled;
    float min = IdentityOf(property.Type), max = IdentityOf(property.Type);

    public Property Property => property;

    /// <summary>The change that changes nothing.</summary>
    public float DefaultValue => IdentityOf(property.Type);

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;
            isEnabled = value;
            bone.Handler.Update(property, UpdateHints.ToggledEnable);
        }
    }

    /// <summary>The change at the lower end of the slider. Ranges of sizes stay above zero.</summary>
    public float Min
    {
        get => min;
        set => SetEnd(ref min, value);
    }

    public float Max
    {
        get => max;
        set => SetEnd(ref max, value);
    }

    public bool IsOverallEnabled =>
        isEnabled && bone.IsEnabled && bone.Controller.IsEnabled && bone.Controller.AvatarController.IsEnabled;

    public float Value => IsOverallEnabled ? GetValue(bone.Controller.Value) : DefaultValue;

    public float Change => GetChange(Value, DefaultValue);

    /// <summary>The change for a place of the slider, 0 to 100. Sizes grow evenly as factors, the rest as sums.</summary>
    public float GetValue(float scale) => property.Type switch
    {
        TransformType.Scale => (float)Math.Pow(2, Math.Log2(min) + (Math.Log2(max) - Math.Log2(min)) * scale / 100),
        _ => min + (max - min) * scale / 100,
    };

    public float GetChange(float value, float current) => property.Type == TransformType.Scale ? value / current : value - current;

    void SetEnd(ref float end, float value)
    {
        if (end == value)
            return;
        end = value;
        bone.Handler.Update(property, UpdateHints.UpdatedChange);
    }

    static float IdentityOf(TransformType type) => type == TransformType.Scale ? 1 : 0;
}
