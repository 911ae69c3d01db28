namespace Game;

/// <summary>The ranks under their Simplified names, with which the game's data speak of them.</summary>
public enum QulityCNType
{
    异常,
    普通,
    优秀,
    精良,
    史诗,
    传说,
}
