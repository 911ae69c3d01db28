using Game.Data;

namespace Game.Hall;

/// <summary>The sliders for one part of the figure, with its colour below them if it has one.</summary>
/// <param name="transform">Made from the template "PropertyPanel", which all parts share.</param>
public sealed class PropertyMenu(Transform transform, MenuType type, ColorTools tools) : FabricateNormalView(transform)
{
    const float Row = 54, Whole = 9 * Row, AboveColors = 7 * Row, AbovePicker = 5 * Row;

    public override void Show()
    {
        base.Show();
        var list = transform.SceneObject.Find<UIScrollControl>("Sliders")!;
        list.SceneObject.IsActive = true;
        ((RectTransform)list.Transform).ResizeHeight(type switch
        {
            MenuType.Eye => AbovePicker,
            MenuType.Body => AboveColors,
            _ => Whole,
        });
        var values = BodyValues.Of(type, CurrentModel.Sex);
        list.Open(values.Length, (index, row) => ShowRow(row, $"{values[index].Part}", values[index].Name));
        tools.Show(type);
    }

    public override void Hide()
    {
        transform.SceneObject.SetActive("Sliders", false);
        tools.Hide();
        base.Hide();
    }

    protected override void MoveCamera()
    {
        if (type == MenuType.Body)
            Room.Camera.ToHalfBody();
        else if (type == MenuType.Leg)
            Room.Camera.ToAllBody();
        else
            Room.Camera.ToDetail();
    }

    static void ShowRow(SceneObject row, string value, string name)
    {
        row.SetText("Lable", name);
        var slider = row.Find<Slider>("Slider")!;
        slider.OnValueChanged.RemoveAll();
        slider.SetSilently(ShapeValue.ReadPlace(Room.GetModelData(value) ?? "") ?? .5f);
        slider.OnValueChanged.Add(place => OnPropertyValueChange(value, place));
    }

    static void OnPropertyValueChange(string propertyName, float v)
    {
        var rounded = (float)Math.Round((double)v, 2);
        Room.ModifyModelData(propertyName, rounded.ToString());
        CurrentModel.SetRenderValue(propertyName, rounded);
    }
}
