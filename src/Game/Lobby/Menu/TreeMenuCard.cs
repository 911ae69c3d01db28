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
        SceneObject.SetPlainText("Leaves/ADGold", $"${LifeTreeManager.treeData?.MoneyIncome ?? 0}");
        SceneObject.SetPlainText("Jar/DrinkGold", $"${DrinkShopManager.goldShopResp_7018?.GoldNum ?? 0}");
    }
}
