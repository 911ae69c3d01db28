namespace Game;

/// <summary>Sets the letters of the text on the same object further apart.</summary>
public sealed class UITextSpacing : Component
{
    Text? text;
    float spacing = 1;

    public float _textSpacing
    {
        get => spacing;
        set
        {
            spacing = value;
            text?.LetterSpacing = value;
        }
    }

    protected override void Created()
    {
        text = GetComponent<Text>();
        text?.LetterSpacing = spacing;
    }
}
