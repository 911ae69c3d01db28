namespace Ginkgo;

/// <summary>Shows which part of something long can be seen, and moves it. The value runs from 0 at the start to 1 at the end.</summary>
public class Scrollbar : ValueBar
{
    /// <summary>However long the content is, the handle can still be held.</summary>
    const float LeastHandle = 28;

    float current, size = 1;

    public float Value
    {
        get => current;
        set => Set(value, isTold: true);
    }

    public override float NormalizedValue
    {
        get => current;
        set => Value = value;
    }

    /// <summary>The share that can be seen at once: the length of the handle.</summary>
    public float Size { get => size; set => Change(ref size, Math.Clamp(value, 0, 1)); }

    protected override float HandleShare =>
        Way is { } way && Axis.Of(way.Size) > LeastHandle ? MathF.Max(size, LeastHandle / Axis.Of(way.Size)) : size;

    public void SetSilently(float value) => Set(value, isTold: false);

    void Set(float value, bool isTold)
    {
        value = Math.Clamp(value, 0, 1);
        if (value == current)
            return;
        Change(ref current, value);
        if (isTold)
            OnValueChanged.Invoke(value);
    }
}
