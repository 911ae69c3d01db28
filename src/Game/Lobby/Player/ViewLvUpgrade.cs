using Game.Data;

namespace Game.Hall;

/// <summary>Congratulates the player on a new level, and shows the gold that has come with it.</summary>
public sealed class ViewLvUpgrade : PopWindowBase
{
    const int GoldId = 2;

    public override bool NeedEffectBG => false;

    /// <summary>The window brings its own shade, the deep one behind gifts.</summary>
    protected override bool ClearCloseMask => true;

    /// <summary>Whether the player has reached a level on which nobody has congratulated them yet.</summary>
    public static bool IsDue => LocalPlayerData.Get(LocalPlayerData.OldLevel) is int old && old < LocalPlayerData.player?.Lv;

    protected override void Started()
    {
        base.Started();
        Globle.AudioManager.PlaySound("Player_Up");
        var level = LocalPlayerData.player!.Lv;
        var old = LocalPlayerData.Get(LocalPlayerData.OldLevel) as int? ?? level;
        LocalPlayerData.Set(LocalPlayerData.OldLevel, level);
        SetText("Panel/Lv", level.ToString());
        ShowReward(DataManager.Instance.PlayerLvTable.Values.Where(row => row.lv > old && row.lv <= level).Sum(row => row.rewardMoney));
        RegistButtonAction("Panel/Ensure", Close);
        foreach (var part in new[] { "Pop_BG", "Panel/Pop_Ziti" })
        {
            var light = SceneObject.Find<SkeletonImage>(part);
            light?.Play("loop1", loops: false);
            light?.Queue("loop2", loops: true);
        }
    }

    void ShowReward(long money)
    {
        var cell = SceneObject.Find("Panel/ItemRoot/Item")!;
        if (ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_MONEY, GoldId, money, 0, 0) is not { } gold)
            return;
        ItemKit.SetItemPropData(cell, gold);
        cell.IsActive = true;
    }
}
