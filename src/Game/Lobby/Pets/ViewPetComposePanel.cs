/*
 * Joins a PetChoice, which offers the grown pets and keeps the chosen ones, to the places and the
 * reward on the left. The choice gets UpdateView as its callback, and UpdateView draws from its
 * Chosen and Quality. OnCompose hands the chosen pets to PetManager, whose data events then reload
 * the choice.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Lets grown pets of one quality become an egg of the next.</summary>
public sealed class ViewPetComposePanel : PopWindowBase
{
    /// <summary>
    /// MakeRoom takes this as the number of places laid out in the scene: it finds the last one by
    /// it and scales from it.
    /// </summary>
    const int Places = 3;

    PetChoice choice = null!;

    protected override void Created()
    {
        AutoPopWindow = false;
        base.Created();
        // Only pets at the top level of their quality pass, and the quality's num says how many
        // are needed.
        choice = new(SceneObject.Find("Panel")!, pet => PetManager.GrowthOf(pet).IsGrown(pet.Level), quality => quality.num, UpdateView);
        RegistRules("Panel/Info", "Panel/Introduce");
        RegistButtonAction("Panel/FuncBtn", OnCompose);
        PetManager.Listen(this, OnPetDataEvent);
    }

    protected override void Started()
    {
        base.Started();
        choice.Open();
    }

    /// <summary>The light of the egg that will come, by the quality of its parents.</summary>
    static Color LightOf(int quality) => Color.Parse(quality switch { <= 2 => "#5FA8F0", 3 => "#9A62E6", _ => "#F0A63C" });

    void OnPetDataEvent(DataEvent change, object? data)
    {
        // A composed egg takes its parents from PetManager's list, so the choice has to be read
        // anew.
        if (change is DataEvent.OnGetPetList or DataEvent.OnPetAdd or DataEvent.OnPetCompose)
            choice.Reload();
    }

    void UpdateView()
    {
        var (pets, quality) = (choice.Chosen, choice.Quality);
        // Comes first, so that the loop below also meets the places just added.
        MakeRoom(quality.num);
        choice.ShowChosen();
        foreach (var (place, slot) in Slots.Children.ToArray().Select(slot => slot.SceneObject).Index())
        {
            SetActive(slot, "Free", place < quality.num);
            SetActive(slot, "Lock", place >= quality.num);
            if (place >= pets.Count)
                continue;
            SetPlainText(slot, "Mask/Lv", $"Lv.{pets[place].Level}");
            SetText(slot, "Mask/Name", DataManager.Instance.PetTable[pets[place].TId].name);
        }

        var egg = ItemKit.TranslateItemData(Reward.First(quality.eggItem));
        SetText("Panel/Hint",
            string.Format(Tool.GetFont("長到頂級、沒有出戰的，才在這裏。\n{0}隻換一顆{1}。"), quality.num == Places ? "三" : quality.num, egg?.m_Name));
        // The reward appears with the first pet, the light only when the number is complete.
        SetActive(SceneObject, "Panel/Left/Reward", pets.Count > 0);
        SetActive(SceneObject, "Panel/Left/Light", pets.Count == quality.num);
        SetImageColor(SceneObject, "Panel/Left/Light", LightOf(quality.quality));
        SetImage(SceneObject, "Panel/Left/Reward/Egg", egg?.m_Icon ?? "");
        var potion = Reward.First(quality.items);
        SetImage(SceneObject, "Panel/Left/Reward/Icon", ItemKit.TranslateItemData(potion)?.m_Icon ?? "");
        SetPlainText("Panel/Left/Reward/Number", $"x{potion.Num}");
    }

    Transform Slots => SceneObject.Find("Panel/Left/Select")!.Transform;

    /// <summary>Where an egg takes more pets than ours, their places are smaller.</summary>
    void MakeRoom(int count)
    {
        // Places are added but not removed; UpdateView locks those beyond the need.
        if (count <= Slots.ChildCount)
            return;
        var first = ((RectTransform)Slots.GetChild(0)).AnchoredPosition.X;
        var last = ((RectTransform)Slots.GetChild(Places - 1)).AnchoredPosition.X;
        // The copy is made before its name is worked out: with three places the first copy raises
        // ChildCount to 4 and is named "3", its own index.
        while (Slots.ChildCount < count)
            Slots.GetChild(Slots.ChildCount - 2).SceneObject.Clone(Slots).Name = $"{Slots.ChildCount - 1}";
        foreach (var (place, slot) in Slots.Children.ToArray().Cast<RectTransform>().Index())
        {
            // Spreads the places evenly between the old ends. For 5 places from -200 to 200, place
            // 1 stands at -200 + 400 * 1 / 4 = -100, and each is scaled to 3 / 5 = 0.6.
            slot.AnchoredPosition = slot.AnchoredPosition with { X = first + (last - first) * place / (count - 1) };
            slot.LocalScale = new(Places / (float)count);
        }
    }

    void OnCompose()
    {
        // At least one pet is asked for even if num is 0, because PetManager.Compose reads the
        // quality of the first.
        if (choice.Chosen.Count < Math.Max(1, choice.Quality.num))
            PWTool.ShowMinTips("選擇合成的寵物", canRepeat: true);
        else
            PetManager.Compose(choice.Chosen, SceneObject.Find<Button>("Panel/FuncBtn"));
    }
}
