/*
 * Lets the player colour the figure on the open page: a free picker for eyes and hair, fixed drops
 * for the skin. Show chooses between them by page, and both end in OnColorPickerChange, which
 * saves the colour in the room's model data and paints the model.
 */
using Game.General;

namespace Game.Hall;

/// <summary>The colours of the figure: any for hair and eyes, five for the skin.</summary>
/// <param name="tools">Made from the template "Tools".</param>
public sealed class ColorTools(SceneObject tools)
{
    /// <summary>
    /// One for each drop, in the order of the children; more drops than colours would run past the
    /// end.
    /// </summary>
    static readonly string[] colors = ["DE926CFF", "EAB9A0FF", "FFD7A8FF", "FFEDEDFF", "FFFFFFFF"];

    /// <summary>The skin without a colour of its own: the chosen one is a factor.</summary>
    static readonly Color skin = Color.Parse("#FAE4CF");

    static ViewFabriMain Room => ViewFabriMain.Instance!;

    ColorPicker Picker => tools.Find<ColorPicker>("ColorPicker/Picker")!;

    Transform Drops => tools.Find("ColorSelector/Content")!.Transform;

    public void Show(MenuType type)
    {
        tools.SetActive("ColorPicker", type is MenuType.Eye or MenuType.Hair);
        tools.SetActive("ColorSelector", type == MenuType.Body);
        if (type == MenuType.Body)
            ShowDrops();
        else if (type is MenuType.Eye or MenuType.Hair)
            SetColorPickerValue(type == MenuType.Eye ? ColorPart.Eye : ColorPart.Hair);
    }

    /// <summary>
    /// None matches neither tool, so both are switched off.
    /// </summary>
    public void Hide() => Show(MenuType.None);

    void SetColorPickerValue(ColorPart part)
    {
        var model = Room.m_ModelContainer;
        var color = Color.Parse(Room.GetModelData($"Color_{part}")
            ?? (part == ColorPart.Eye ? model.eyeDefaultColor : model.hairDefaultColor));
        // The old handler goes before the new default is set; left in place, it would write eye
        // colours to the hair or the reverse.
        Picker.OnColorChanged.RemoveAll();
        Picker.DefaultColor = color;
        ShowSample(part, color);
        tools.SetText("ColorPicker/Name", part == ColorPart.Eye ? "瞳色" : "髮色");
        Picker.OnColorChanged.Add(chosen =>
        {
            ShowSample(part, chosen);
            OnColorPickerChange(part, chosen);
        });
    }

    /// <summary>White is what those have who never chose: it stands for the colour by nature.</summary>
    void ShowSample(ColorPart part, Color color) =>
        tools.SetImageColor("ColorPicker/Sample", color == Color.White ? Room.m_ModelContainer.NaturalColorOf(part) : color);

    void ShowDrops()
    {
        foreach (var (index, drop) in Drops.Children.ToArray().Index())
        {
            var color = Color.Parse(colors[index]);
            // The drop shows the product, while the plain factor is what gets saved.
            drop.SceneObject.SetImageColor("Color", color * skin);
            // Compares text, so the entries must be spelt as Tool.ColorToHex writes them.
            drop.SceneObject.SetActive("Select", colors[index] == Room.GetModelData("Color_Body"));
            FabricateNormalView.SetButton(drop.SceneObject, () =>
            {
                OnColorPickerChange(ColorPart.Body, color);
                // Drawn again after saving, which moves the mark to the new choice.
                ShowDrops();
            });
        }
    }

    static void OnColorPickerChange(ColorPart part, Color color)
    {
        Room.ModifyModelData($"Color_{part}", Tool.ColorToHex(color));
        Room.m_ModelContainer.SetRenderMaterialPartColor(part, color);
    }
}
