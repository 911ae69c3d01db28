/*
 * Packs small templates and checks the scene objects that come of them: places, sizes, nesting,
 * references and clips. Create writes the given XML as template A, packs it, opens the archives
 * and builds the template on a new canvas; RectOf and Describe turn the result into text to
 * compare. The scene is shared, so the constructor and Dispose both reset it, and the opened
 * archives stay in a list until Dispose closes them.
 */
using System.Numerics;
using Ginkgo;

namespace Packer.Tests;

/// <summary>What a template says in XML, seen on the objects that the game makes of it.</summary>
public sealed class TemplateTests : IDisposable
{
    readonly Workshop workshop = new();
    readonly List<Archive> opened = [];

    public TemplateTests()
    {
        Scene.Reset();
        Scene.Open();
    }

    /// <summary>
    /// The rectangles are x, y, width and height, with y counted upwards. A node of 100 x 50 lies
    /// at (1280 - 100) / 2 = 590 and (720 - 50) / 2 = 335. A box counts from the upper left, so 20
    /// down gives 720 - 20 - 50 = 650, and held at the right it moves by the 400 that the window
    /// gains. A cover keeps 640 : 360, so at 1680 wide it is 945 high and starts at (720 - 945) / 2
    /// = -112.5.
    /// </summary>
    [Theory]
    // at 1280 x 720, and in a window of 21:9, which is 1680 wide
    [InlineData("size='100 50'", "590 335 100 50", "790 335 100 50")]
    [InlineData("at='top left' x='24' y='-16' size='100 50'", "24 654 100 50", "24 654 100 50")]
    [InlineData("at='right' size='100 50' pivot='left'", "1180 335 100 50", "1580 335 100 50")]
    [InlineData("box='1000 20 100 50' at='top right'", "1000 650 100 50", "1400 650 100 50")]
    [InlineData("fill='width' at='bottom' height='80' margins='10 0 30 0'", "10 0 1240 80", "10 0 1640 80")]
    [InlineData("", "0 0 1280 720", "0 0 1680 720")]
    [InlineData("cover='640 360'", "0 0 1280 720", "0 -112.5 1680 945")]
    [InlineData("scale='2' turn='90' size='100 50'", "590 335 100 50", "790 335 100 50")]
    public void Nodes_hold_on_to_their_place(string place, string design, string wide)
    {
        var node = Create($"<template name='A'><node name='B' {place}/></template>").Find("B")!;
        Assert.Equal(design, RectOf(node));
        Scene.Current.Screen.Resize(new(1680, 720));
        Assert.Equal(wide, RectOf(node));
    }

    [Fact]
    public void A_picture_has_its_own_size_without_its_shadow()
    {
        var image = Create("<template name='A'><image name='B' sprite='frame_1'/></template>").Find("B")!;
        Assert.Equal("620 350 40 20", RectOf(image));
        Assert.Equal("frame_1", image.GetComponent<Image>()!.Sprite!.Name);
    }

    [Theory]
    [InlineData("size='100 88'", "590 316 100 88")]
    [InlineData("box='10 20 100 30'", "10 670 100 30")]
    [InlineData("fill='width'", "0 328 1280 64")]
    public void The_height_of_a_style_holds_where_nobody_says_another(string place, string rect)
    {
        workshop.Put("styles/row.xml", "<styles><image name='row' sprite='frame_1' height='64'/></styles>");
        Assert.Equal(rect, RectOf(Create($"<template name='A'><image name='B' style='row' {place}/></template>").Find("B")!));
    }

    [Fact]
    public void Templates_fit_into_each_other()
    {
        workshop.Put("templates/a/Row.xml",
            """
            <template name="Row">
              <image name="Icon" sprite="{icon}"/>
              <node name="Inside"><children/></node>
              <node when="{mark}" name="Mark"/>
            </template>
            """);
        var made = Create(
            """
            <template name="A">
              <repeat name="Gold Tea" icon="plate frame_1">
                <use template="Row" name="{name}{n}" icon="{icon}"><node name="Child"/><set node="Icon" hidden="true"/></use>
              </repeat>
              <use template="Row" mark="yes"/>
            </template>
            """);

        // The repeat takes the first of each list, then the second, and n counts from 1. Child
        // lands in Inside, where Row has its children element. Mark is left out where no mark is
        // given, and a use without a name is called after its template.
        Assert.Equal("A(Clone) [Gold1 [(Icon) Inside [Child]] Tea2 [(Icon) Inside [Child]] Row [Icon Inside Mark]]", Describe(made));
    }

    [Fact]
    public void Members_refer_to_the_copy_and_clips_move_it()
    {
        var made = Create(
            """
            <template name="A">
              <button name="B" size="100 40" label="C"/>
              <image name="C" y="10"/>
              <clip name="Rise" length="1"><move node="C" from="0 -20" to="0 0"/><fade node="C" at=".5" from="0" to="1"/></clip>
            </template>
            """);
        var image = made.Find("C")!;
        Assert.Same(image.GetComponent<Image>(), made.Find("B")!.GetComponent<Button>()!.Label);

        var animator = made.GetComponent<Animator>()!;
        animator.Play("Rise", share: .75f);
        // At .75 the move has -20 * .25 = -5 left, added to the node's own 10. The fade starts at
        // .5 and has half of its time behind it.
        Assert.Equal(5, ((RectTransform)image.Transform).AnchoredPosition.Y, .01f);
        Assert.Equal(.5f, image.GetComponent<CanvasGroup>()!.Alpha, .01f);
    }

    [Fact]
    public void A_template_that_nobody_puts_on_a_canvas_becomes_one()
    {
        Create("<template name='A'><image/></template>");
        var template = opened[^1].Load<Template>("A")!;
        var (alone, placed) = (template.Create(), template.Create());
        placed.Transform.SetParent(Scene.Current.Find("canvas")!.Transform);
        // Whether a canvas is needed shows only after Create, so the parent has to be set before
        // this frame passes.
        new FrameLoop().Step(.1f);

        Assert.NotNull(alone.GetComponent<Canvas>());
        Assert.Null(placed.GetComponent<Canvas>());
    }

    public void Dispose()
    {
        foreach (var archive in opened)
            ArchiveTable.Close(archive);
        Scene.Reset();
        workshop.Dispose();
    }

    SceneObject Create(string template)
    {
        workshop.Put("templates/a/A.xml", template);
        Assert.Empty(workshop.Pack());
        // The template archive has to come last, since opened[^1] is taken for it.
        opened.AddRange(workshop.Open("Boot", "globle_ui.swf", "globle_template.swf"));
        var canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>();
        return opened[^1].Load<Template>("A")!.Create(canvas.Transform);
    }

    /// <summary>A node's rectangle as it lies in the window, from the lower left corner, without its own turn and scale.</summary>
    static string RectOf(SceneObject node)
    {
        var rect = (RectTransform)node.Transform;
        // Positions count from the middle of the window, hence the half size: 0 - 50 + 640 = 590
        // for a centred node 100 wide. This holds for children of a template that itself lies in
        // the middle.
        var corner = rect.LocalPosition.AsVector2() + rect.Rect.Min + Scene.Current.Screen.Size / 2;
        return FormattableString.Invariant($"{corner.X} {corner.Y} {rect.Size.X} {rect.Size.Y}");
    }

    /// <summary>The names in the tree; hidden ones in brackets.</summary>
    static string Describe(SceneObject node)
    {
        var name = node.IsActive ? node.Name : $"({node.Name})";
        var children = node.Transform.Children.ToArray().Select(child => Describe(child.SceneObject));
        return node.Transform.ChildCount == 0 ? name : $"{name} [{string.Join(' ', children)}]";
    }
}
