namespace Game;

/// <summary>Explains a game mode, in a text that can be scrolled.</summary>
public sealed class UIGameModelPopWindow : UIPopWindow_Yes_Close
{
    protected override string ContentPath => "Panel/Scroll View/Viewport/Content";
}
