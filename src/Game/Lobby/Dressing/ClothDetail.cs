using Game.Data;

namespace Game.Hall;

/// <summary>Says on panels made from the template "ClothDetail" what there is to know about a garment.</summary>
static class ClothDetail
{
    /// <param name="words">What is said about it, with the tags of the game's own texts.</param>
    public static void Show(SceneObject panel, RoleClothingData row, string words)
    {
        SetShown(panel, true);
        var detail = panel.Find("Detail")!;
        ClothCard.Show(detail, row);
        ItemKit.SetQualityTag(detail.Find("Qulity")!, row.qulity);
        detail.SetText("Type", NameOf(row.type));
        detail.SetText("Desc", words);
    }

    public static void Hide(SceneObject panel) => SetShown(panel, false);

    /// <summary>What a garment does for whoever wears it; nothing for most.</summary>
    public static string LuckOf(RoleClothingData row) => DataManager.Instance.SkillTable.GetValueOrDefault(row.skillId)?.explain ?? "";

    static string NameOf(int type) => type switch
    {
        ClothType.Hair => "髮型",
        ClothType.Shirt => "上衣",
        ClothType.Coat => "外套",
        ClothType.Trouser => "下裝",
        ClothType.Shoe => "鞋子",
        ClothType.Decoration => "飾品",
        _ => "套裝",
    };

    static void SetShown(SceneObject panel, bool isShown)
    {
        panel.SetActive("Mask", isShown);
        panel.SetActive("Detail", isShown);
    }
}
