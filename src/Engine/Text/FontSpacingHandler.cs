namespace Ginkgo;

/// <summary>Room between the letters of an <see cref="EffectText"/>.</summary>
public sealed class FontSpacingHandler(EffectText text) : TextEffect<float>(1)
{
    /// <summary>Stays on with a width of 0, too.</summary>
    bool isOn;

    public bool UseTextSpacing
    {
        get => IsUsed;
        set => IsUsed = value;
    }

    public float _textSpacing
    {
        get => Settings;
        set => Settings = value;
    }

    protected override float? Shown
    {
        get => isOn || text.LetterSpacing != 0 ? text.LetterSpacing : null;
        set => (isOn, text.LetterSpacing) = (value is not null, value ?? 0);
    }
}
