namespace Game;

/// <summary>Colours as text, and the way into grey.</summary>
public sealed class ColorDataHelper
{
    public string Color2Hex(Color value) => Tool.ColorToHex(value);

    public Color Hex2Color(string value) => Tool.HexToColor(value);

    /// <summary>Greys everything below an object, hidden things too, or only the first picture or text.</summary>
    public void SetGray(SceneObject target, bool isGray, bool isAll)
    {
        var graphics = target.GetComponentsBelow<Graphic>(withHidden: true);
        foreach (var graphic in isAll ? graphics : graphics.Take(1))
            Tool.SetIMGGray(graphic.SceneObject, isGray);
    }
}
