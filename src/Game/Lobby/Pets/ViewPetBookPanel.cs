/*
 * Asks the server at the start which kinds have been collected, and builds the album only when the
 * answer comes. OnPetCollect then opens the list, whose cells ShowKind fills by their index in
 * kinds, and chooses the first kind. Choose fills the large page and refreshes the list. ShowKind
 * reads both collected and chosen, so these must be set before the list is drawn.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The album of the yard: all kinds of pets, those that have ever lived here in colour, and the chosen one large.</summary>
public sealed class ViewPetBookPanel : PopWindowBase
{
    /// <summary>The common ones first.</summary>
    readonly List<PetData> kinds = [.. DataManager.Instance.PetTable.Values.OrderBy(kind => kind.quality)];

    HashSet<int> collected = [];
    PetData? chosen;

    UIScrollControl List => SceneObject.Find<UIScrollControl>("Panel/Right/ScrollView")!;

    protected override void Created()
    {
        AutoPopWindow = false;
        base.Created();
        Receive<PetMessage.PetCollectResp_8108>(OnPetCollect);
    }

    protected override void Started()
    {
        base.Started();
        Pending.Send<PetMessage.PetCollectResp_8108>(new PetMessage.PetCollectReq_8108());
    }

    void OnPetCollect(PetMessage.PetCollectResp_8108 answer)
    {
        // Ids without a row in the pet table are dropped and doubles merge, so the count can't
        // exceed the total: 1, 2, 2 and an unknown 99 count as 2.
        collected = [.. answer.Ids.Where(DataManager.Instance.PetTable.ContainsKey)];
        SetPlainText("Panel/Right/Count", $"{collected.Count}/{kinds.Count}");
        List.Open(kinds.Count, ShowKind);
        if (kinds.Count > 0)
            Choose(kinds[0]);
    }

    void ShowKind(int index, SceneObject cell)
    {
        // The index is a place in the sorted list, not a pet's id.
        var kind = kinds[index];
        var isKnown = collected.Contains(kind.id);
        var picture = cell.Find("Pet")!;
        ItemKit.SetItemPropData(picture, ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_PET_ID, kind.id, 0, 0, 0)!);
        ItemKit.SetPale(picture, !isKnown);
        SetActive(cell, "selected", kind == chosen);
        SetText(cell, "Name", kind.name);
        cell.Find<Text>("Name")!.Alpha = isKnown ? 1 : .7f;
        RegistButtonAction(cell, "Pet", () => Choose(kind));
    }

    void Choose(PetData kind)
    {
        // Set before the refresh, so that the mark moves from the old cell to the new one.
        chosen = kind;
        List.RefreshLayoutUI();
        var page = SceneObject.Find("Panel/Left")!;
        page.IsActive = true;
        SetImage(page, "Bg/Icon", $"{kind.icon}_big");
        page.Find<Animator>("Bg")!.Play("Show");
        SetText(page, "Name", kind.name);
        SetPlainText(page, "Rank/Quality", PetManager.GetQualityDesc(kind.quality));
        SetPlainText(page, "Rank/Rare", kind.rare);
        // A quality without a row leaves the level empty.
        SetPlainText(page, "Level", DataManager.Instance.PetQualityTable.TryGetValue(kind.quality, out var quality)
            ? quality.maxLv + TextLanguage.Choose("级", "級")
            : "");
        SetPlainText(page, "PetDescView/Viewport/PetDesc", kind.desc);
        PetGifts.Show(page.Find("Attribute")!, kind);
        // The album shows kinds, not living pets, so the skills are those of level 1.
        PetSkills.Show(page.Find("SkillView/Viewport/Content")!, kind.id, level: 1);
    }
}
