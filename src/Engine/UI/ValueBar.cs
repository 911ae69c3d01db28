using System.Numerics;

namespace Ginkgo;

/// <summary>A control whose value is the place of a handle on its way.</summary>
public abstract class ValueBar : Control, IDrag
{
    RectTransform? handle;
    Axis axis;
    bool isReversed;
    float grip;

    /// <summary>For the engine's own parts; what the game listens to may be exchanged as a whole.</summary>
    internal event Action<ValueBar>? MovedByPlayer;

    public ValueEvent<float> OnValueChanged { get; set; } = new();

    /// <summary>Stands at the value; its parent is the way on which it moves.</summary>
    public RectTransform? Handle { get => handle; set => Change(ref handle, value); }

    public Axis Axis { get => axis; set => Change(ref axis, value); }

    /// <summary>Begins at the right or at the top.</summary>
    public bool IsReversed { get => isReversed; set => Change(ref isReversed, value); }

    /// <summary>The value as a share of the way, from 0 to 1.</summary>
    public abstract float NormalizedValue { get; set; }

    /// <summary>The share of the way that the handle takes up.</summary>
    protected virtual float HandleShare => 0;

    /// <summary>The object on which the handle moves.</summary>
    protected virtual RectTransform? Way => handle?.Parent as RectTransform;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        pointer.DragsAtOnce = true;
        // Held at its edge, the handle stays under the pointer as it is.
        var isHeld = handle != null && pointer.Pressed?.Transform.IsBelow(handle) == true;
        grip = isHeld ? ShareAt(pointer) - Begin(NormalizedValue) : HandleShare / 2;
        Follow(pointer);
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    protected internal override void Created()
    {
        base.Created();
        ShowValue();
    }

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        ShowValue();
    }

    protected virtual void ShowValue()
    {
        if (handle != null)
            Span(handle, Begin(NormalizedValue), Begin(NormalizedValue) + HandleShare);
    }

    /// <summary>Stretches a rectangle over a part of its parent, along the axis.</summary>
    protected void Span(RectTransform rect, float from, float to)
    {
        if (isReversed)
            (from, to) = (1 - to, 1 - from);
        var along = axis == Axis.Horizontal ? Vector2.UnitX : Vector2.UnitY;
        var across = Vector2.One - along;
        rect.AnchorMin = rect.AnchorMin * across + along * from;
        rect.AnchorMax = rect.AnchorMax * across + along * to;
    }

    void Follow(PointerEvent pointer)
    {
        if (!IsUsable || HandleShare >= 1)
            return;
        NormalizedValue = Math.Clamp((ShareAt(pointer) - grip) / (1 - HandleShare), 0, 1);
        MovedByPlayer?.Invoke(this);
    }

    /// <summary>Where the handle begins at a value.</summary>
    float Begin(float value) => value * (1 - HandleShare);

    float ShareAt(PointerEvent pointer)
    {
        if (Way is not { } way || axis.Of(way.Size) <= 0)
            return 0;
        var share = axis.Of(pointer.PositionOn(way) - way.Rect.Min) / axis.Of(way.Size);
        return isReversed ? 1 - share : share;
    }
}
