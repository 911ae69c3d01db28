namespace Ginkgo;

/// <summary>Lets the player choose a colour: on its field from grey to strong and from dark to light, on a slider the hue.</summary>
public sealed class ColorPicker : Control, IDrag
{
    float hue, strength, light = 1;

    public ValueEvent<Color> OnColorChanged { get; set; } = new();

    /// <summary>Lies on the field where the colour is.</summary>
    public RectTransform? Knob { get; set; }

    /// <summary>Shows the colour.</summary>
    public Graphic? Sample { get; set; }

    public Slider? Hues { get; set; }

    /// <summary>The colour from which the player begins; setting it tells nobody.</summary>
    public Color DefaultColor
    {
        get;
        set
        {
            field = value;
            Take(value);
        }
    } = Color.White;

    public Color CurrentColor
    {
        get => Color.FromHue(hue, strength, light);
        set
        {
            Take(value);
            OnColorChanged.Invoke(CurrentColor);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        pointer.DragsAtOnce = true;
        Follow(pointer);
    }

    /// <summary>Beyond the edge of the field the drag goes on along it.</summary>
    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    protected internal override void Created()
    {
        base.Created();
        Hues?.MovedByPlayer += OnHue;
        Take(DefaultColor);
    }

    protected internal override void Destroyed()
    {
        Hues?.MovedByPlayer -= OnHue;
        base.Destroyed();
    }

    void Follow(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        var share = (pointer.PositionOn(Transform) - RectTransform.Rect.Min) / RectTransform.Size;
        (strength, light) = (Math.Clamp(share.X, 0, 1), Math.Clamp(share.Y, 0, 1));
        Tell();
    }

    void OnHue(ValueBar slider)
    {
        hue = slider.NormalizedValue * 360;
        Tell();
    }

    void Tell()
    {
        ShowColor();
        OnColorChanged.Invoke(CurrentColor);
    }

    /// <summary>A grey has no hue, and black no strength either: the picker keeps those that it had.</summary>
    void Take(Color color)
    {
        light = color.High;
        if (light > 0)
            strength = 1 - color.Low / light;
        if (color.High > color.Low)
            hue = color.Hue;
        ShowColor();
    }

    void ShowColor()
    {
        if (!HasObject || !SceneObject.IsAwake)
            return;
        Picture?.Color = Color.FromHue(hue, 1, 1);
        Sample?.Color = CurrentColor;
        Knob?.AnchorMin = Knob.AnchorMax = new(strength, light);
        Hues?.SetSilently(hue / 360);
    }
}
