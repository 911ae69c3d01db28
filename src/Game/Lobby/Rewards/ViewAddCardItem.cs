using System.Collections;
using Game.Data;

namespace Game.Hall;

/// <summary>Shows what a step of the season has brought, and below it what the better pass would have brought as well.</summary>
public sealed class ViewAddCardItem : PopWindowBase
{
    const float Pause = .05f, PopTime = .08f, PopScale = 1.5f;

    readonly List<GameItemData> items = [], cardItems = [];

    /// <summary>The window brings a darker ground of its own.</summary>
    protected override bool ClearCloseMask => true;

    public override bool NeedEffectBG => false;

    /// <summary>Adds what the player has got, before the window starts.</summary>
    public void AddItem(GameItemData data) => Add(items, data);

    /// <summary>Adds what belongs to a pass that the player hasn't bought.</summary>
    public void AddCardItem(GameItemData cardData) => Add(cardItems, cardData);

    /// <summary>Companions among what has come are presented, too.</summary>
    public override void Close()
    {
        base.Close();
        var roles = items.Where(item => item.m_Type == ItemType.DATA_JSON_TYPE_ROLE).Select(item => item.m_Id).ToList();
        if (roles.Count > 0)
            ScreenManager.Instance.CreateMenu<ViewAddRole>(UIPath.UI_AddRole)?.AddRoleRange(roles);
    }

    static void Add(List<GameItemData> row, GameItemData data)
    {
        if (data.m_Type != ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD)
            row.Add(data);
    }

    protected override void Started()
    {
        base.Started();
        Globle.AudioManager.PlaySound("GetAward");
        RegistButtonAction("Panel/UpgradeCard", () =>
        {
            FinchReamManager.isUpgrade = true;
            Close();
        });
        SetActive(SceneObject, "Panel/Card", cardItems.Count > 0);
        if (FinchReamManager.MissingCard is { } card)
        {
            SetText("Panel/Card/Name/Text", card.name);
            SetPlainText("Panel/UpgradeCard/Text", $"看看{card.name}");
        }
        var light = SceneObject.Find<SkeletonImage>("PopBG");
        light?.Play("loop1", loops: false);
        light?.Queue("loop2", loops: true);
        StartILRoutine(ShowItems(MakeCells("Panel/ItemRoot", items), MakeCells("Panel/Card/CardItemRoot", cardItems)));
    }

    List<Transform> MakeCells(string path, List<GameItemData> rewards)
    {
        var row = SceneObject.Find(path)!;
        RewardRow.Show(row, rewards, showItemEffect: false);
        var cells = row.Transform.Children.ToArray().Skip(1).Take(rewards.Count).ToList();
        foreach (var (cell, reward) in cells.Zip(rewards))
        {
            SetText(cell.SceneObject, "Info", reward.m_Name);
            cell.LocalScale = new(0);
        }
        return cells;
    }

    /// <summary>Both rows go on side by side, one cell of each at a time.</summary>
    static IEnumerator ShowItems(List<Transform> won, List<Transform> missed)
    {
        for (var step = 0; step < Math.Max(won.Count, missed.Count); step++)
        {
            yield return Wait.Seconds(Pause);
            foreach (var cell in new[] { won, missed }.Where(row => step < row.Count).Select(row => row[step]))
            {
                cell.LocalScale = new(PopScale);
                cell.ScaleTo(1, PopTime).Eased(Easing.Linear);
            }
            yield return Wait.Seconds(PopTime);
        }
    }
}
