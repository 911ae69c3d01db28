/*
 * Runs the packer over small source trees and checks the archives, the manifest and the faults
 * that come out. Each test makes its own Workshop, puts or replaces source files in it and calls
 * Pack, which returns the faults as text and nothing when all went well. The output is then
 * compared through Read, looked up through ReadManifest or loaded through Open. The later tests
 * put mistakes into the sources and check the wording, place and number of the faults.
 */
using Ginkgo;

namespace Packer.Tests;

public class GamePackerTests
{
    [Fact]
    public void The_same_sources_give_the_same_bytes()
    {
        using var workshop = new Workshop();
        Assert.Empty(workshop.Pack("first"));
        Assert.Empty(workshop.Pack("second"));

        var (first, second) = (workshop.Read("first"), workshop.Read("second"));
        // Two packs that wrote nothing would be equal as well, so one known file is looked for
        // first.
        Assert.Contains("Version2.json", first.Keys);
        Assert.Equal(first, second);
    }

    [Fact]
    public void A_changed_template_changes_its_archive_alone()
    {
        using var workshop = new Workshop();
        workshop.Pack();
        var before = workshop.Read();
        workshop.Put("templates/shop/Shelf.xml", """<template name="Shelf"><image name="Plate" sprite="frame_1"/></template>""");
        workshop.Pack();

        var after = workshop.Read();
        // The values have to be compared by content; if they were arrays, != would call every file
        // changed.
        var changed = after.Keys.Where(name => after[name] != before[name]);
        Assert.Equivalent(new[] { "globle_template.swf", "Version2.json", "manifest" }, changed, strict: true);
    }

    [Fact]
    public void The_list_of_assets_tells_each_archive_and_the_atlas_of_each_sprite()
    {
        using var workshop = new Workshop();
        workshop.Put("art/icons/Back.svg", Workshop.Picture);
        workshop.Put("art/people/bo.svg", Workshop.Picture);
        Assert.Empty(workshop.Pack());
        var manifest = workshop.ReadManifest();
        (string?, string?) Find(string name) => manifest.GetAssetData(name) is var found ? (found.BundleName, found.AtlasName) : default;
        // The folder under art names the atlas and also decides the archive: people goes into
        // role.swf, icons into globle_ui.swf. A name without a folder, such as frame_1, has no
        // atlas here.
        const string atlas = "assets/resources/bundle/spriteatlas/variant/250/{0}.spriteatlas";
        Assert.Equal(("globle_template.swf", null), Find("shop/Shelf"));
        Assert.Equal(("globle_ui.swf", string.Format(atlas, "icons")), Find("icons/back"));
        Assert.Equal(("role.swf", string.Format(atlas, "people")), Find("people/bo"));
        Assert.Equal(("globle_ui.swf", null), Find("frame_1"));

        var role = workshop.Open("role.swf").Single();
        // The atlas answers to its full path and to its folder's name, and hands out the very
        // sprite that the archive does, asked for without the folder.
        Assert.Same(role.Load<Sprite>("people/bo"), role.Load<SpriteAtlas>(string.Format(atlas, "people"))!.GetSprite("bo"));
        Assert.Same(role.Load<Sprite>("people/bo"), role.Load<SpriteAtlas>("people")!.GetSprite("bo"));
        Assert.DoesNotContain("\"manifest\"", workshop.ReadText("Version2.json"));
    }

    [Fact]
    public void Things_are_there_a_second_time_larger_on_a_page_that_small_ones_dont_load()
    {
        using var workshop = new Workshop();
        workshop.Put("art/items/cup.svg", Workshop.Picture);
        workshop.Put("art/names.tsv", "name\tsprite\nframe_1\tplate\nmug\titems/cup\n");
        Assert.Empty(workshop.Pack());
        var pictures = workshop.Open("globle_ui.swf").Single();
        var small = pictures.Load<Sprite>("mug")!;
        var large = pictures.Load<Sprite>("large/mug-large")!;
        Assert.Equal(small.Size * 2, large.Size);
        // The size doubles exactly, but the area in pixels may fall short of that: for a small one
        // 40 wide, 60 to 80 will do.
        Assert.InRange(large.Area.Width, small.Area.Width * 1.5f, small.Area.Width * 2);
        Assert.NotSame(small.Texture, large.Texture);
    }

    /// <summary>A smaller copy of a page mixes pixels that lie side by side.</summary>
    [Fact]
    public void Pictures_that_reach_their_edges_lie_apart()
    {
        using var workshop = new Workshop();
        // The rectangle reaches from -99 to 900 and so paints over the whole picture; with clear
        // edges, the gap measured below could come from the picture itself.
        var full = Workshop.Picture.Replace("</svg>", """<rect x="-99" y="-99" width="999" height="999"/></svg>""");
        foreach (var name in new[] { "left", "right" })
            workshop.Put($"art/{name}.svg", full);
        Assert.Empty(workshop.Pack());
        var pictures = workshop.Open("globle_ui.swf").Single();
        var (left, right) = (pictures.Load<Sprite>("left")!, pictures.Load<Sprite>("right")!);
        // Only pictures in one row of one page have a gap that X alone can tell.
        Assert.Equal((left.Texture, left.Area.Y), (right.Texture, right.Area.Y));
        Assert.InRange(right.Area.X - left.Area.Right, 4, 8);
    }

    /// <summary>
    /// A file, its content and how its fault has to begin. An attribute is blamed on its own line,
    /// not on that of its element: sprite='plat' on the third line is reported as 3, though its
    /// image opens on 2. Where two templates share a name, the fault goes to the later path, so
    /// templates/a/Shelf.xml brings up templates/shop/Shelf.xml. A message that ends after its line
    /// number leaves the rest open.
    /// </summary>
    public static TheoryData<string, string, string> Faults => new()
    {
        { "art/bad.svg", "<svg></svg>", "art/bad.svg:2: the first comment has to begin with the size" },
        { "art/bad.svg", "<svg xmlns='http://www.w3.org/2000/svg'>\n<!-- size 8x8; broken -->\n<rect\n</svg>", "art/bad.svg:4:" },
        { "art/names.tsv", "name\tsprite\nframe_1\tplat\n", "art/names.tsv:2: there is no picture \"plat\"" },
        { "art/names.tsv", "name\tsprite\nplate\tplate\n", "art/names.tsv:2: \"plate\" is already a name of a picture" },
        { "art/words/words.tsv", "name\tlook\twords\nwin\tgrand\t勝 | 胜\n", "art/words/words.tsv:2: there is no look \"grand\"" },
        { "styles/bad.xml", "<styles>\n<button name='x' base='y'/>\n</styles>", "styles/bad.xml:2: there is no style \"y\" for <button>" },
        { "styles/bad.xml", "<styles>\n<color name='jade' value='#000'/>\n</styles>", "styles/bad.xml:2: there is already a <color> \"jade\"" },
        { "styles/bad.xml", "<styles>\n<button name='x'>\n<squeezed scale='2'/></button>\n</styles>", "styles/bad.xml:3: controls have no state \"squeezed\"" },
        { "templates/a/Shelf.xml", "<template name='Shelf'/>", "templates/shop/Shelf.xml:1: there is already a template \"Shelf\"" },
        { "templates/a/A.xml", "<template>\n</template>", "templates/a/A.xml:1: a template needs a name" },
        { "templates/a/A.xml", "<template name='A'>\n<imag/>\n</template>", "templates/a/A.xml:2: there is no control <imag>" },
        { "templates/a/A.xml", "<template name='A'>\n<image\nsprite='plat'/>\n</template>", "templates/a/A.xml:3: there is no sprite \"plat\"" },
        { "templates/a/A.xml", "<template name='A'>\n<image color='jad'/>\n</template>", "templates/a/A.xml:2: \"jad\" is no colour" },
        { "templates/a/A.xml", "<template name='A'>\n<image glow='1'/>\n</template>", "templates/a/A.xml:2: <image> has no \"glow\"" },
        { "templates/a/A.xml", "<template name='A'>\n<image size='1 2 3'/>\n</template>", "templates/a/A.xml:2: \"1 2 3\" should be 2 numbers" },
        { "templates/a/A.xml", "<template name='A'>\n<button style='grand'/>\n</template>", "templates/a/A.xml:2: there is no style \"grand\" for <button>" },
        { "templates/a/A.xml", "<template name='A'>\n<add class='Buton'/>\n</template>", "templates/a/A.xml:2: there is no component class \"Buton\"" },
        { "templates/a/A.xml", "<template name='A'>\n<add class='Button' label='B/C'/>\n</template>", "templates/a/A.xml:2: there is no node \"B/C\" in \"A\"" },
        { "templates/a/A.xml", "<template name='A'>\n<add class='Button' label='B'/><node name='B'/>\n</template>", "templates/a/A.xml:2: the node \"B\" has no Graphic" },
        { "templates/a/A.xml", "<template name='A'>\n<use template='B'/>\n</template>", "templates/a/A.xml:2: there is no template \"B\"" },
        { "templates/a/A.xml", "<template name='A'>\n<use template='A'/>\n</template>", "templates/a/A.xml:2: \"A\" contains itself" },
        { "templates/a/A.xml", "<template name='A'>\n<use template='Shelf'><set node='Plat' hidden='true'/></use>\n</template>", "templates/a/A.xml:2: \"Shelf\" has no node \"Plat\"" },
        { "templates/a/A.xml", "<template name='A'>\n<repeat x='1 2' y='1'/>\n</template>", "templates/a/A.xml:2: its lists are not of the same length" },
        { "templates/a/A.xml", "<template name='A'>\n<clip name='B' length='1'>\n<blink/></clip>\n</template>", "templates/a/A.xml:3: clips have no <blink>" },
        { "templates/a/A.xml", "<template name='A'>\n<clip name='B' length='1'>\n<turn node='C'/></clip>\n</template>", "templates/a/A.xml:3: there is no node \"C\" in \"A\"" },
    };

    [Theory, MemberData(nameof(Faults))]
    public void A_fault_is_named_once_with_its_line(string file, string content, string message)
    {
        using var workshop = new Workshop();
        workshop.Put(file, content);
        // Single fails on a second fault too, so one mistake must not set off others.
        Assert.StartsWith(message, Assert.Single(workshop.Pack()));
    }

    [Fact]
    public void Texts_in_code_need_both_scripts_unless_they_go_into_the_log()
    {
        using var workshop = new Workshop();
        workshop.Put("tables/StringData.tsv", "text\n葫蘆 | 葫芦\n關閉 | 关闭\n");
        workshop.Put("code/Window.cs",
            """"
            SetText("Name", "葫蘆"); // "蘆"
            Log.Error(Explain($"蘆{1}") + "蘆"); var quote = '"';
            SetText("Name", TextLanguage.Choose("芦", "蘆") + @"""關""" + """ "閉" """);
            SetText("Name", $"{(isOpen ? Tool.GetFont("關閉") : "蘆")} {{{count:0}}} 關");
            ShowTips("关");
            Preferences.Player.Set("关", "");
            """");
        Assert.Equal(
            [
                "code/Window.cs:3: \" \"閉\" \"",
                "code/Window.cs:3: \"\"關\"\"",
                "code/Window.cs:4: \" {} 關\"",
                "code/Window.cs:4: \"蘆\"",
                "code/Window.cs:5: \"关\"",
            ],
            workshop.Pack().Select(fault => fault.Split([" needs a row", " is put together"], default)[0]));
    }

    [Fact]
    public void Texts_in_templates_need_both_scripts_unless_they_are_samples()
    {
        using var workshop = new Workshop();
        workshop.Put("tables/StringData.tsv", "text\n關閉 | 关闭\n");
        workshop.Put("templates/a/Row.xml", "<template name='Row' words='sample'><node><add class='Text' content='關一'/></node></template>");
        workshop.Put("templates/a/A.xml",
            """
            <template name='A'>
              <use template='Row'><node><add class='Text' content='關二'/></node></use>
              <use template='Row' words='sample'><node><add class='Text' content='關三'/></node><node words='fixed'><add class='Text' content='關五'/></node></use>
              <node><add class='Dropdown' options='關四 關閉'/></node>
            </template>
            """);
        Assert.Equal(["templates/a/A.xml:2: \"關二\"", "templates/a/A.xml:3: \"關五\"", "templates/a/A.xml:4: \"關四\""],
            workshop.Pack().Select(fault => fault.Split(" needs a row")[0]));
    }

    [Fact]
    public void All_faults_of_a_run_are_named_and_the_archives_stay_as_they_were()
    {
        using var workshop = new Workshop();
        workshop.Pack();
        var before = workshop.Read();
        workshop.Put("templates/a/A.xml", "<template name='A'><image glow='1'/><image sprite='plat'/></template>");
        workshop.Put("art/bad.svg", "");

        // Two from the template and one from the empty picture: a fault in one file doesn't stop
        // the check of another.
        Assert.Equal(3, workshop.Pack().Length);
        Assert.Equal(before, workshop.Read());
    }

    /// <summary>As Windows keeps one that a game has open.</summary>
    [Fact]
    public void An_archive_that_cannot_be_replaced_is_told_of_and_leaves_no_draft()
    {
        using var workshop = new Workshop();
        // A folder that bears the archive's name can't be replaced by a file, so packing fails as
        // it would with a locked one.
        Directory.CreateDirectory(Path.Combine(workshop.Packed, "Boot"));
        Assert.Contains("If the game is open, close it", Assert.Single(workshop.Pack()));
        // GetFiles passes over the Boot folder itself, so any file found here would be a leftover.
        Assert.Empty(Directory.GetFiles(workshop.Packed));
    }
}
