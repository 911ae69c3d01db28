namespace Game;

/// <summary>The layer of the interface on which a screen stands.</summary>
public enum UILV
{
    /// <summary>Where its template or its creator has put it.</summary>
    Local,
    LV1,
    LV2,
    LV3,
}
