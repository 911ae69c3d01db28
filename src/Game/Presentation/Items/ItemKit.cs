using System.Numerics;
using Game.Data;

namespace Game;

/// <summary>Turns rewards into item records, and shows those in cells made from the template "ItemCell".</summary>
public static class ItemKit
{
    static readonly ItemFactory factory = new();

    /// <summary>Reads a reward list. Entries of kinds without a record stay empty, so that the others keep their places.</summary>
    public static List<GameItemData?> TranslateItemsData(string jsonData) => [.. Reward.ReadAll(jsonData).Select(TranslateItemData)];

    public static GameItemData? TranslateItemData(Reward reward) =>
        TranslateItemData(reward.Type, reward.Id, reward.Num, reward.Lv, reward.Day);

    public static GameItemData? TranslateItemData(int type, int id, long num, int lv, int day) =>
        factory.GetItemData(type, id, num, lv, day);

    /// <summary>The bare numbers of a reward, without anything that the tables say of it.</summary>
    public static GameItemData TranslateItemData2(Reward reward) =>
        new() { m_Type = reward.Type, m_Id = reward.Id, m_Count = reward.Num, m_Lv = reward.Lv, m_Day = reward.Day };

    /// <summary>Shows an item in a cell, whatever the cell has shown before.</summary>
    public static void SetItemPropData(SceneObject cell, GameItemData data, bool showBgQuality = true, bool showItemEffect = true)
    {
        var isCard = data.m_Type == ItemType.DATA_JSON_TYPE_SKILL_CARD;
        cell.SetActive("num", isCard || data.m_Count > 0);
        cell.SetPlainText("num", isCard ? data.m_Info : "x" + CountFor(cell, data.m_Count));
        Show(cell, "background", showBgQuality ? $"q_bg_{data.m_Quality}" : "");
        if (Show(cell, "mask/icon", data.m_Icon) is { } icon)
            Place(icon, data);
        if (cell.Find("frame") is { } frame)
            SetItemQualityEffect(frame, data, showItemEffect);
        cell.SetActive("mark/suipian", data.m_SuiPian != "");
        if (data.m_SuiPian != "")
            Show(cell, "mark/suipian", data.m_SuiPian);
        cell.ShowIfThere("mark/tmp", data.m_Day > 0);
        if (data.m_Day > 0)
            cell.SetPlainText("mark/tmp/Text", $"{data.m_Day}天");
    }

    /// <summary>
    /// A thing that the player doesn't have, or can't choose, is grey, and the paper shines through it.
    /// To be called after the cell has been filled.
    /// </summary>
    public static void SetPale(SceneObject cell, bool isPale)
    {
        const float Pale = .62f;
        cell.ShowIfThere("frame/QualityEffect", !isPale);
        Tool.SetGray(cell, isPale);
        foreach (var part in (string[])["background", "mask/icon", "frame"])
            cell.Find<Image>(part)!.Alpha = isPale ? Pale : 1;
    }

    /// <summary>Small cells have no room for round thousands in full.</summary>
    static string CountFor(SceneObject cell, long count)
    {
        const int Small = 72, Thousand = 1000;
        var isSmall = cell.Transform is RectTransform { Size.X: > 0 and < Small };
        return isSmall && count >= Thousand && count % Thousand == 0 ? Tool.NumberToUint2(count) : Tool.NumberToUint(count);
    }

    public static void SetItemQualityEffect(SceneObject frame, GameItemData data, bool showSpecEffect)
    {
        Show(frame, "", $"q_normal_{data.m_Quality}");
        if (showSpecEffect)
            Tool.SetQualityEffect(frame.Transform, $"{data.m_Quality}");
    }

    /// <summary>Says the rank of a thing in words, on a tag made from the template "QualityTag".</summary>
    public static void SetQualityTag(SceneObject tag, int quality)
    {
        Show(tag, "", $"quality-tag-{quality}");
        tag.SetText("Text", Tool.Quality2String(quality));
    }

    /// <summary>Shows a picture; where no archive holds it, nothing is left of the one before.</summary>
    static Image? Show(SceneObject cell, string path, string sprite)
    {
        if (cell.Find<Image>(path) is not { } image)
            return null;
        image.ShowOrHide(AssetManage.Instance.GetSprite(sprite, (cell.Transform as RectTransform)?.Size.X ?? 0));
        return image;
    }

    /// <summary>Things stand in the cell, pictures of skills fill it, and a fragment has a hole for the head of its role.</summary>
    static void Place(Image icon, GameItemData data)
    {
        const float CellSize = 96;
        var place = data switch
        {
            { m_SuiPian: not "" } => new Rect(28.6f, 33.5f, 37, 37),
            { m_Type: ItemType.DATA_JSON_TYPE_SKILL_CARD or ItemType.DATA_JSON_TYPE_SKILLDATA } => new Rect(0, 0, CellSize, CellSize),
            { m_Type: ItemType.DATA_JSON_TYPE_PET_ID } => new Rect(5, 6, 86, 86),
            _ => new Rect(10, 12, 76, 76),
        };
        var size = icon.Sprite?.Size ?? Vector2.One;
        var room = place.Size * size / MathF.Max(size.X, size.Y);
        var rect = icon.RectTransform;
        rect.AnchorMin = (place.Center - room / 2) / CellSize;
        rect.AnchorMax = (place.Center + room / 2) / CellSize;
        rect.SizeDelta = rect.AnchoredPosition = Vector2.Zero;
    }
}
