namespace Ginkgo;

/// <summary>Room between the letters of an <see cref="EffectText"/>.</summary>
public sealed class FontSpacingHandler(EffectText text) : TextEffect<float>(1)
{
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
        get => text.LetterSpacing == 0 ? null : text.LetterSpacing;
        set => text.LetterSpacing = value ?? 0;
    }
}
