namespace Game;

/// <summary>A window, menu or question before a screen. While it is there, the back key belongs to it.</summary>
public interface IWindow
{
    void OnBackKey();
}
