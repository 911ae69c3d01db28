using System.Globalization;

namespace Game.Hall;

/// <summary>A page with a row of labels above a list. Each label is named by the number of the kind that it shows.</summary>
/// <remarks>Below its root it has the nodes "Lable" with the labels, "Page", which is the list, and "Empty" for a kind of which there is nothing.</remarks>
public abstract class LabelPage<TRow>(Transform transform) : FabricateNormalView(transform)
{
    IReadOnlyList<TRow> rows = [];
    string m_SelectLable = "";

    protected int Kind => int.Parse(m_SelectLable, CultureInfo.InvariantCulture);

    /// <summary>The one that is chosen before the player has chosen any.</summary>
    protected virtual string FirstLabel => transform.Find("Lable")!.Children.ToArray().First(label => label.SceneObject.IsActive).Name;

    UIScrollControl List => transform.SceneObject.Find<UIScrollControl>("Page")!;

    public override void Show()
    {
        base.Show();
        var labels = transform.Find("Lable")!.Children;
        foreach (var label in labels)
            SetButton(label.SceneObject, () => OnClickLable(label.Name));
        OnClickLable(m_SelectLable != "" ? m_SelectLable : FirstLabel);
    }

    public override void Refresh() => Fill(fromStart: false);

    /// <summary>Everything of a kind, in the order in which it is listed.</summary>
    protected abstract IEnumerable<TRow> RowsOf(int kind);

    protected abstract void ShowRow(SceneObject cell, TRow row);

    /// <summary>Another label has been chosen, or the same one anew.</summary>
    protected virtual void OnClickLable(string label)
    {
        m_SelectLable = label;
        foreach (var other in transform.Find("Lable")!.Children)
            other.SceneObject.SetActive("Select", other.Name == label);
        Fill(fromStart: true);
    }

    /// <summary>Shows anew what is listed, without asking what there is.</summary>
    protected void RefreshRows() => List.RefreshLayoutUI();

    void Fill(bool fromStart)
    {
        rows = [.. RowsOf(Kind)];
        List.Open(rows.Count, (index, cell) => ShowRow(cell, rows[index]), fromStart);
        transform.SceneObject.SetActive("Empty", rows.Count == 0);
    }
}
