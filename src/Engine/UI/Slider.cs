namespace Ginkgo;

/// <summary>Chooses a value out of a range. Without a handle it is a bar that shows progress.</summary>
public class Slider : ValueBar
{
    float least, most = 1, step, current;
    RectTransform? fill;

    public float MinValue { get => least; set => ChangeRange(ref least, value); }
    public float MaxValue { get => most; set => ChangeRange(ref most, value); }

    /// <summary>The values lie this far apart; 0 allows any.</summary>
    public float Step { get => step; set => ChangeRange(ref step, value); }

    public float Value
    {
        get => current;
        set => Set(value, isTold: true);
    }

    public override float NormalizedValue
    {
        get => most == least ? 0 : (current - least) / (most - least);
        set => Value = float.Lerp(least, most, value);
    }

    /// <summary>Covers the part of its parent up to the value.</summary>
    public RectTransform? Fill { get => fill; set => Change(ref fill, value); }

    protected override RectTransform? Way => base.Way ?? fill?.Parent as RectTransform;

    public void SetSilently(float value) => Set(value, isTold: false);

    protected internal override void Created()
    {
        current = Fit(current);
        base.Created();
    }

    protected override void ShowValue()
    {
        base.ShowValue();
        if (fill != null)
        {
            Span(fill, 0, NormalizedValue);
            // The ends of its picture would stick out.
            fill.SceneObject.IsActive = NormalizedValue > 0;
        }
    }

    void ChangeRange(ref float field, float value)
    {
        Change(ref field, value);
        Set(current, isTold: true);
    }

    void Set(float value, bool isTold)
    {
        // A template may give the value before the range.
        var next = HasObject && SceneObject.IsAwake ? Fit(value) : value;
        if (next == current)
            return;
        Change(ref current, next);
        if (isTold)
            OnValueChanged.Invoke(next);
    }

    float Fit(float value)
    {
        if (step > 0)
            value = least + MathF.Round((value - least) / step) * step;
        return Math.Clamp(value, MathF.Min(least, most), MathF.Max(least, most));
    }
}
