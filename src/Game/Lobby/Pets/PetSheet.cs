/*
 * Fills the yard's panel from one pet record. Show writes the name, rank, gifts and skills and
 * calls ShowLevel and ShowSkills; ShowCosts and ShowWhetherAlong are separate calls, since they
 * need facts that the record lacks. The only state kept between calls is the kind whose figure
 * stands on the millstone. The table rows are read without a check, so the pet must be one that
 * PetManager has let through as known.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>All that the yard tells of the chosen pet: itself on its millstone, gifts and skills, and what the next level takes.</summary>
/// <param name="panel">The yard's "Panel".</param>
sealed class PetSheet(SceneObject panel)
{
    const string Role = "RolePanel", Info = $"{Role}/Info", Skills = "Left/SkillView/Viewport/Content";

    /// <summary>The colours of the light about a pet, and those of its letters, by quality.</summary>
    static readonly Dictionary<int, (string Light, string Letters)> colours = new()
    {
        [1] = ("green", "#33f844"),
        [2] = ("blue", "#20a0ff"),
        [3] = ("purple", "#b060ff"),
        [4] = ("orange", "#ffd040"),
        [5] = ("red", "#ff4030"),
    };

    /// <summary>
    /// The kind last given to the figure. A pet of the same kind, or the same pet a level higher,
    /// leaves the figure as it stands.
    /// </summary>
    PetData? standing;

    public void Show(PetMessage.MsgPet pet)
    {
        var row = DataManager.Instance.PetTable[pet.TId];
        // A quality outside 1 to 5 gets the colours of 2.
        var (light, letters) = colours.GetValueOrDefault(pet.Quality, colours[2]);
        panel.Find<SkeletonImage>($"{Role}/Effect")?.Play($"idle_{light}", loops: true);
        panel.SetText($"{Role}/Names/Name", row.name);
        panel.SetText($"{Role}/Names/Rank", $"<color={letters}>{PetManager.GetQualityDesc(pet.Quality)}</color>");
        ShowLevel(pet);

        // The number shown is the gift as it is now, but the seal grades the value at birth, so
        // growing never changes the seal.
        var gifts = new[]
        {
            ("Attack", pet.Atk, pet.InitAtk),
            ("Agile", pet.Agile, pet.InitAgile),
            ("Intelligence", pet.Intelligence, pet.InitIntelligence),
        };
        foreach (var (name, value, atBirth) in gifts)
        {
            panel.SetPlainText($"Left/Attribute/{name}/Value", value.ToString());
            panel.SetImage($"Left/Attribute/{name}/Icon", PetManager.GetAttributeQuality(atBirth));
        }

        ShowSkills(pet);
        // The assignment is an argument of the conditional call: if no figure is found, standing
        // stays as it was and the next Show tries again.
        if (standing != row)
            panel.Find<PetFigure>($"{Role}/Role/RoleImage")?.Show(standing = row);
    }

    /// <summary>Lets everybody see that the pet has reached a new level.</summary>
    public void Celebrate()
    {
        panel.GetComponent<Animator>()?.Play("Raised");
        panel.Find<PetFigure>($"{Role}/Role/RoleImage")?.Greet();
    }

    /// <summary>What the next level takes.</summary>
    /// <param name="fish">The thing that pays in place of gold, or 0.</param>
    public void ShowCosts(PetMessage.MsgPet pet, int fish)
    {
        // The row is that of the level the pet has now, not of the one it will reach.
        var level = DataManager.Instance.PetLevelTable[pet.Quality][pet.Level];
        var rest = fish == 0 ? Purse.InGold(PetPrice.Gold(level, pet.Exp)) : [Reward.Item(fish)];
        DrawButtons.ShowParts(panel.Find($"{Info}/Costs/Parts")!, [Reward.Jade(PetPrice.Beads(level, pet.Exp)), .. rest]);
    }

    public void ShowWhetherAlong(bool isAlong) => panel.SetText($"{Role}/OnFightBtn/Text", isAlong ? "召回" : "出戰");

    void ShowLevel(PetMessage.MsgPet pet)
    {
        // TopLevel comes from GrowthOf, which heeds the quality's limit. At the top the button and
        // the costs give way to the tips.
        var growth = PetManager.GrowthOf(pet);
        var isGrown = growth.IsGrown(pet.Level);
        panel.SetText($"{Role}/LV", $"Lv.<color=#33f844><size=26>{pet.Level}</size></color>/{growth.TopLevel}");
        panel.Find<Slider>($"{Role}/Slider")?.Value = growth.Share(pet.Level, pet.Exp);
        panel.SetActive($"{Role}/FuncBtn", !isGrown);
        panel.SetActive(Info, !isGrown);
        panel.SetActive($"{Role}/Tips", isGrown);
    }

    void ShowSkills(PetMessage.MsgPet pet)
    {
        var skills = PetSkills.Show(panel.Find(Skills)!, pet.TId, pet.Level);
        // Emptied first, because a pet without skills would otherwise keep the text of the one
        // shown before.
        panel.SetText("Left/SkillDescView/Viewport/SkillDesc", "");
        foreach (var (cell, skill) in skills)
            cell.OnPress("", () => Explain(cell, skill));
        // The pattern doesn't match an empty list, so the first skill is explained without a press
        // only if there is one.
        if (skills is [var (first, best), ..])
            Explain(first, best);

        void Explain(SceneObject chosen, GameItemData skill)
        {
            panel.SetText("Left/SkillDescView/Viewport/SkillDesc", skill.m_Desc);
            foreach (var (cell, _) in skills)
                cell.SetActive("selected", cell == chosen);
        }
    }
}
