namespace Game;

public static class CompentAction
{
    /// <summary>The component's rectangle; null for what stands in the world.</summary>
    public static RectTransform? rectTransform(this Component cp) => cp.Transform as RectTransform;
}
