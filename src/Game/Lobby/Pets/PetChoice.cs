using Game.Data;

namespace Game.Hall;

/// <summary>Lets the player choose pets out of one quality at a time. The one that comes along to the table stands aside.</summary>
/// <param name="panel">Holds the tabs "Lable" and the list "Right".</param>
/// <param name="isOffered">Which pets can be chosen at all.</param>
/// <param name="most">How many of a quality can be chosen.</param>
/// <param name="changed">Runs when other pets are chosen.</param>
sealed class PetChoice(SceneObject panel, Func<PetMessage.MsgPet, bool> isOffered, Func<PetQualityData, int> most, Action changed)
{
    const int Columns = 4, Places = 16;

    readonly List<PetMessage.MsgPet> chosen = [];
    List<PetMessage.MsgPet> shown = [];

    /// <summary>The quality that is open.</summary>
    public PetQualityData Quality { get; private set; } = Qualities.FirstOrDefault() ?? new();

    public IReadOnlyList<PetMessage.MsgPet> Chosen => chosen;

    /// <summary>Begins with the lowest quality that has something to choose.</summary>
    public void Open()
    {
        var (tabs, pets) = (panel.Find<Tabs>("Lable")!, Offered().ToList());
        Rows.Fill(tabs.SceneObject, Qualities, (quality, tab) =>
        {
            tab.Name = $"{quality.quality}";
            foreach (var look in (string[])["Text", "Select/Text"])
                tab.SetPlainText(look, PetManager.GetQualityDesc(quality.quality));
        });
        tabs.Choose($"{(Qualities.FirstOrDefault(quality => pets.Exists(pet => pet.Quality == quality.quality)) ?? Quality).quality}");
        tabs.Open(Show);
    }

    /// <summary>Takes the pets anew. What was chosen and is still here stays chosen.</summary>
    public void Reload()
    {
        shown = [.. Offered()
            .Where(pet => pet.Quality == Quality.quality)
            .OrderBy(pet => pet.TId).ThenBy(pet => pet.Level).ThenBy(pet => pet.Id)];
        var ids = chosen.Select(pet => pet.Id).ToHashSet();
        chosen.Clear();
        chosen.AddRange(shown.Where(pet => ids.Contains(pet.Id)));
        var places = shown.Count == 0 ? 0 : Math.Max(Places, (shown.Count + Columns - 1) / Columns * Columns);
        panel.Find<UIScrollControl>("Right")!.Open(places, Fill);
        changed();
    }

    public void ChooseAll()
    {
        if (chosen.Count == shown.Count)
            return;
        chosen.Clear();
        chosen.AddRange(shown);
        Refresh();
    }

    /// <summary>Shows the first of the chosen pets in the places "Left/Select", each in its "Mask".</summary>
    public void ShowChosen()
    {
        var places = panel.Find("Left/Select")!.Transform;
        for (var place = 0; place < places.ChildCount; place++)
        {
            var cell = places.GetChild(place).SceneObject.Find("Mask")!;
            cell.IsActive = place < chosen.Count;
            if (cell.IsActive)
                ShowPet(cell, chosen[place]);
        }
    }

    /// <summary>The qualities that pets can have; of others there are only eggs.</summary>
    static IEnumerable<PetQualityData> Qualities => DataManager.Instance.PetQualityTable.Values.OrderBy(row => row.quality)
        .Where(row => DataManager.Instance.PetTable.Values.Any(kind => kind.quality == row.quality)
            || PetManager.GetPetList().Exists(pet => pet.Quality == row.quality));

    static void ShowPet(SceneObject cell, PetMessage.MsgPet pet) =>
        ItemKit.SetItemPropData(cell, ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_PET_ID, pet.TId, 0, pet.Level, 0)!);

    static IEnumerable<PetMessage.MsgPet> AtHome => PetManager.GetPetList().Where(pet => pet.Id != LocalPlayerData.player?.PetFightId);

    IEnumerable<PetMessage.MsgPet> Offered() => AtHome.Where(isOffered);

    void Show(string quality)
    {
        Quality = DataManager.Instance.PetQualityTable[int.Parse(quality)];
        chosen.Clear();
        Reload();
    }

    void Fill(int index, SceneObject cell)
    {
        var pet = shown.ElementAtOrDefault(index);
        cell.SetActive("Pet", pet != null);
        if (pet == null)
            return;
        ShowPet(cell.Find("Pet")!, pet);
        cell.SetPlainText("Pet/Lv", $"Lv.{pet.Level}");
        cell.SetActive("Pet/selected", chosen.Contains(pet));
        cell.SetButtonAction("Pet", () => Turn(pet));
    }

    void Turn(PetMessage.MsgPet pet)
    {
        if (!chosen.Remove(pet))
        {
            if (chosen.Count >= most(Quality))
                return;
            chosen.Add(pet);
        }
        Globle.AudioManager.PlaySound("Menu");
        Refresh();
    }

    void Refresh()
    {
        panel.Find<UIScrollControl>("Right")!.RefreshLayoutUI();
        changed();
    }
}
