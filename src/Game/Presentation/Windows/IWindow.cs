namespace Game;

/// <summary>What opens before a screen. While it is there, the back key belongs to it.</summary>
public interface IWindow
{
    void OnBackKey();
}
