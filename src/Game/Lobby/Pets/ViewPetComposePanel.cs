using Game.Data;

namespace Game.Hall;

/// <summary>Lets grown pets of one quality become an egg of the next.</summary>
public sealed class ViewPetComposePanel : PopWindowBase
{
    const int Places = 3;

    PetChoice choice = null!;

    protected override void Created()
    {
        AutoPopWindow = false;
        base.Created();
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
        if (change is DataEvent.OnGetPetList or DataEvent.OnPetAdd or DataEvent.OnPetCompose)
            choice.Reload();
    }

    void UpdateView()
    {
        var (pets, quality) = (choice.Chosen, choice.Quality);
        choice.ShowChosen();
        for (var place = 0; place < Places; place++)
        {
            var slot = SceneObject.Find($"Panel/Left/Select/{place}")!;
            SetActive(slot, "Free", place < quality.num);
            SetActive(slot, "Lock", place >= quality.num);
            if (place >= pets.Count)
                continue;
            SetPlainText(slot, "Mask/Lv", $"Lv.{pets[place].Level}");
            SetText(slot, "Mask/Name", DataManager.Instance.PetTable[pets[place].TId].name);
        }
        var egg = ItemKit.TranslateItemData(Reward.First(quality.eggItem));
        SetText("Panel/Hint", string.Format(Tool.GetFont("長到頂級、沒有出戰的，才在這裏。\n三隻換一顆{0}。"), egg?.m_Name));
        SetActive(SceneObject, "Panel/Left/Reward", pets.Count > 0);
        SetActive(SceneObject, "Panel/Left/Light", pets.Count == quality.num);
        SetImageColor(SceneObject, "Panel/Left/Light", LightOf(quality.quality));
        SetImage(SceneObject, "Panel/Left/Reward/Egg", egg?.m_Icon ?? "");
        var potion = Reward.First(quality.items);
        SetImage(SceneObject, "Panel/Left/Reward/Icon", ItemKit.TranslateItemData(potion)?.m_Icon ?? "");
        SetPlainText("Panel/Left/Reward/Number", $"x{potion.Num}");
    }

    void OnCompose()
    {
        if (choice.Chosen.Count < choice.Quality.num)
            PWTool.ShowMinTips("選擇合成的寵物", canRepeat: true);
        else
            Pending.Send<PetMessage.PetComposeResp_8105>(
                new PetMessage.PetComposeReq_8105 { ReqType = (int)EggTask.Compose, Id = { choice.Chosen.Select(pet => pet.Id) } }, SceneObject.Find<Button>("Panel/FuncBtn"));
    }
}
