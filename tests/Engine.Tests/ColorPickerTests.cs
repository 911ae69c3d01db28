/*
 * Drags the pointer over a ColorPicker and checks the colours it tells. Saturation grows from x
 * 540 to 740 and brightness from y 310 to 410, while the hue stays that of the colour set before.
 */
namespace Ginkgo.Tests;

public class ColorPickerTests : CanvasTest
{
    readonly ColorPicker picker;
    readonly List<Color> heard = [];

    /// <summary>A field of 200 x 100 in the middle of the window.</summary>
    public ColorPickerTests()
    {
        var field = Place("picker", new(640, 360), new(200, 100));
        field.AddComponent<Image>();
        picker = field.AddComponent<ColorPicker>();
        picker.Hues = Place("hues", new(640, 250), new(200, 16)).AddComponent<Slider>();
        Frames(1);
        picker.OnColorChanged.Add(heard.Add);
    }

    [Fact]
    public void A_drag_goes_on_beyond_the_edge_and_tells_each_colour()
    {
        picker.DefaultColor = Color.Parse("#804020");
        Assert.Empty(heard);
        Assert.Equal("#804020", Hex(picker.CurrentColor));

        Input.Press(new(640, 360));
        // The middle means half saturation and half brightness. With the hue of #804020, 20
        // degrees, that gives 80, 55 and 40.
        Assert.Equal("#805540", Hex(heard[^1]));
        Input.Move(new(900, 500));
        Assert.Equal("#FF5500", Hex(heard[^1]));
        Input.Move(new(640, 500));
        Assert.Equal("#FFAA80", Hex(heard[^1]));
    }

    [Fact]
    public void A_colour_keeps_its_hue_on_the_way_through_grey_and_black()
    {
        picker.DefaultColor = Color.Parse("#2040C0");
        var hue = picker.CurrentColor.Hue;
        Input.Press(new(541, 311));
        // Beyond the corner both values stop at 0. Black has no hue of its own, so the picker must
        // remember it.
        Input.Move(new(300, 100));
        Assert.Equal(0, heard[^1].High, 3);
        Input.Move(new(700, 390));
        Assert.Equal(hue, heard[^1].Hue, 2);
    }

    /// <summary>
    /// Packed holds red in its lowest byte, then green and blue; the highest byte is left out.
    /// </summary>
    static string Hex(Color color) => $"#{color.Packed & 0xff:X2}{color.Packed >> 8 & 0xff:X2}{color.Packed >> 16 & 0xff:X2}";
}
