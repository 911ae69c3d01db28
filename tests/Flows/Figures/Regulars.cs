/*
 * Adds a round portrait to each figure that Heads draws from People. The figures and the portraits
 * come from the same looks array, read once when the flow is made, so a number means the same
 * regular in both. The portraits go onto their canvas after the base class has played.
 */
using Game.Data;
using Ginkgo;
using Practice.ComputerPlayers;
using Practice.Files;

namespace Flows;

/// <summary>All regulars as figures, each beside the portrait: whoever knows one has to know the other.</summary>
public sealed class Regulars : Heads
{
    readonly Looks[] looks = ReadLooks();

    protected override int Columns => 12;

    protected override (float High, float Up) Frame => (.3f, .05f);

    protected override IReadOnlyList<Person> People => [.. looks.Select(looks =>
        new Person(looks.Face / 100, looks.HairColor, looks.SkinColor, looks.Shape, [.. looks.Clothes], Turn: 10))];

    public override async Task Play(Player player)
    {
        await base.Play(player);
        var canvas = new SceneObject("Portraits", null, hasRect: true).AddComponent<Canvas>();
        foreach (var (number, look) in looks.Index())
        {
            var picture = new SceneObject("Portrait", canvas.Transform, hasRect: true).AddComponent<Image>();
            picture.Sprite = Portraits.Round(look.Head);
            picture.RectTransform.SizeDelta = new(48, 48);
            // With two sexes there are 72 looks, so a cell is 1280 / 12 wide and 720 / 6 = 120
            // high. The first portrait's middle lies 26 right of its cell's middle and 26 below
            // its top, at y = 334.
            var (width, height) = (1280f / Columns, 720f / (looks.Length / Columns));
            picture.RectTransform.AnchoredPosition = new(
                (number % Columns + .5f) * width - 640 + 26,
                360 - (number / Columns + .5f) * height + height / 2 - 26);
        }
        await player.Wait(1);
    }

    /// <summary>
    /// Makes 36 looks for each sex, one sex after the other. That fills three whole rows of 12, so
    /// the row count in Play divides without a rest.
    /// </summary>
    static Looks[] ReadLooks()
    {
        var faces = new GameTables(Folders.Packed).Read<RegularData>().ToLookup(face => face.sex);
        return [.. faces.SelectMany(sex => Enumerable.Range(0, 36).Select(place => Looks.Of([.. sex], place)))];
    }
}
