namespace Game.Hall;

/// <summary>A page with a row of labels above a list. Each label is named by the number of the kind that it shows.</summary>
/// <remarks>Below its root it has the nodes "Lable" with the labels, and "Page", which is the list.</remarks>
public abstract class LabelPage<TRow>(Transform transform) : FabricateNormalView(transform)
{
    IReadOnlyList<TRow> rows = [];

    /// <summary>Where the list of each label was left.</summary>
    readonly Dictionary<string, float> places = [];

    /// <summary>The label whose list is shown.</summary>
    string listed = "";

    protected int Kind => int.Parse(Labels.Chosen);

    /// <summary>Whether who comes back to a label finds its list where it was.</summary>
    protected virtual bool KeepsPlaces => true;

    protected Tabs Labels => transform.SceneObject.Find<Tabs>("Lable")!;

    UIScrollControl List => transform.SceneObject.Find<UIScrollControl>("Page")!;

    public override void Show()
    {
        base.Show();
        Labels.Open(OnClickLable);
    }

    public override void Refresh() => Fill();

    /// <summary>Everything of a kind, in the order in which it is listed.</summary>
    protected abstract IEnumerable<TRow> RowsOf(int kind);

    protected abstract void ShowRow(SceneObject cell, TRow row);

    /// <summary>Another label has been chosen, or the same one anew.</summary>
    protected virtual void OnClickLable(string label) => Fill();

    /// <summary>Shows anew what is listed, without asking what there is.</summary>
    protected void RefreshRows() => List.RefreshLayoutUI();

    void Fill()
    {
        var isOther = listed != Labels.Chosen;
        if (isOther && listed != "")
            places[listed] = List.Scrolled;
        (rows, listed) = ([.. RowsOf(Kind)], Labels.Chosen);
        List.Open(rows.Count, (index, cell) => ShowRow(cell, rows[index]), isOther);
        if (isOther && KeepsPlaces)
            List.MoveTo(places.GetValueOrDefault(listed));
    }
}
