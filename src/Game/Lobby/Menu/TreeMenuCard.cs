namespace Game.Hall;

/// <summary>生命樹: the gold below the tree and in the jar of the tea counter.</summary>
public sealed class TreeMenuCard : MenuCard
{
    protected override string Screen => UIPath.UI_LifeTree;

    protected override void Created()
    {
        base.Created();
        LifeTreeManager.Listen(this, RefreshAt);
        DrinkShopManager.Listen(this, RefreshAt);
        // Both grow by the minute.
        LifeTreeManager.OnGetLifeTreeData();
        DrinkShopManager.GetGoldShopData();
    }

    protected override void Refresh()
    {
        ShowGold("Leaves/Words/ADGold", LifeTreeManager.treeData?.MoneyIncome ?? 0);
        ShowGold("Jar/Words/DrinkGold", DrinkShopManager.goldShopResp_7018?.GoldNum ?? 0);
    }

    void ShowGold(string path, long gold)
    {
        SceneObject.SetActive(path, gold != 0);
        SceneObject.SetPlainText(path, $"${gold}");
    }
}
