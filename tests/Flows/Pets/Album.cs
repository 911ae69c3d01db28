/*
 * Opens the album from the yard and goes through the pets in cells 1, 11, 12 and 9. The first is
 * open without a click. After each choice ExpectOpen compares the name, the marked cell and the
 * number of skills, so that nothing of the pet shown before may remain.
 */
using Ginkgo;

namespace Flows;

/// <summary>Reads about three pets in the album of the yard, one of which has never lived there.</summary>
public sealed class Album : Flow
{
    const string Panel = "UIPetBookPanel(Clone)/Panel", Cells = $"{Panel}/Right/ScrollView/Viewport/Content";

    public override async Task Play(Player player)
    {
        await Kennel.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await player.Click("UIPetPanel(Clone)/Panel/Bottom/Book");
        await player.Until(() => player.Sees($"{Panel}/Left"), "the album is open");
        Expect(player.Read($"{Panel}/Right/Count") == "11/12", "only the teapot has never lived here");
        ExpectOpen("唐狗", 1, skills: 1);
        await player.Click($"{Cells}/cell_11/Pet");
        ExpectOpen("壺靈", 11, skills: 1);
        // A material on the icon is taken as the sign of grey.
        Expect(player.Find<Image>($"{Cells}/cell_11/Pet/mask/icon").Material != null, "the teapot is grey");
        await player.Click($"{Cells}/cell_12/Pet");
        ExpectOpen("銀杏靈", 12, skills: 2);
        await player.Click($"{Cells}/cell_9/Pet");
        ExpectOpen("貓頭鷹", 9, skills: 1);
        await player.Wait(.5f);

        void ExpectOpen(string name, int place, int skills)
        {
            Expect(player.Read($"{Panel}/Left/Name") == name, $"{name} is open");
            // Single also throws if no cell or more than one is marked, so a mark left on the
            // former pet fails here.
            Expect(Enumerable.Range(1, 12).Single(cell => player.Sees($"{Cells}/cell_{cell}/selected")) == place, $"only {name} is marked");
            var cells = player.Find<RectTransform>($"{Panel}/Left/SkillView/Viewport/Content").Children.ToArray();
            // Only active cells count, since inactive ones may lie under the same parent.
            Expect(cells.Count(cell => cell.SceneObject.IsActive) == skills, $"{name} shows its own skills");
        }
    }
}
