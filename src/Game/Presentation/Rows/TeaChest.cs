namespace Game;

/// <summary>A chest on a node made from the template of this name: it shines when it can be opened.</summary>
public sealed class TeaChest : MonoBase
{
    /// <summary>How many looks there are, from the plainest to the richest.</summary>
    public const int Kinds = 5;

    const float TimeOfOpening = .75f;

    static readonly Color reached = Color.Parse("#FFD866"), missing = Color.Parse("#D9CDB2");
    static readonly Color reachedOnPaper = Color.Parse("#8A5A12"), missingOnPaper = Color.Parse("#6A584A");

    /// <summary>While it opens, it keeps its look, whatever the news are.</summary>
    bool isOpening;

    /// <summary>Whether its label stands on paper.</summary>
    public bool IsOnPaper { get; set; }

    public Button? Button => SceneObject.Find<Button>("Icon");

    /// <summary>The chests on a road, one for each row of a table. If the template has another number, they share the road anew.</summary>
    /// <param name="road">Its chests are named "1", "2" and so on.</param>
    public static IReadOnlyList<TeaChest> Along(SceneObject road, int count)
    {
        var chests = road.Transform.Children.ToArray().Select(child => child.GetComponent<TeaChest>()).OfType<TeaChest>().ToList();
        if (chests.Count == count)
            return chests;

        var first = chests[0].Place.AnchoredPosition.X;
        var last = chests[^1].Place.AnchoredPosition.X;
        var step = chests[1].Place.AnchoredPosition.X - first;
        var length = step * chests.Count;
        for (; chests.Count > count; chests.RemoveAt(chests.Count - 1))
            chests[^1].SceneObject.Destroy();
        while (chests.Count < count)
        {
            var next = chests[^1].SceneObject.Clone(road.Transform);
            next.Name = $"{chests.Count + 1}";
            chests.Add(next.GetComponent<TeaChest>()!);
        }
        foreach (var (place, chest) in chests.Index())
        {
            chest.Place.AnchoredPosition = chest.Place.AnchoredPosition with
            {
                X = Math.Min(last, first - step + length * (place + 1) / count),
            };
        }
        return chests;
    }

    RectTransform Place => (RectTransform)Transform;

    /// <param name="place">Richer chests stand further on.</param>
    /// <param name="open">What a press does when it can be opened.</param>
    /// <param name="look">What it does otherwise.</param>
    public void Show(int place, string label, bool isOpen, bool isReached, Action open, Action look)
    {
        var (canOpen, kind) = (isReached && !isOpen, Math.Min(place, Kinds));
        SceneObject.SetText("Value", label);
        var (full, notYet) = IsOnPaper ? (reachedOnPaper, missingOnPaper) : (reached, missing);
        SceneObject.SetTextColor("Value", isReached ? full : notYet);
        SceneObject.SetActive("huoyuedu_tishi", canOpen);
        SceneObject.SetActive("mark", canOpen);
        if (!isOpening)
            SceneObject.SetImage("Icon", isOpen ? $"箱子打开0{kind}" : $"chests/chest-{kind}");
        SceneObject.OnPress("Icon", () =>
        {
            if (canOpen)
                open();
            else
                look();
        });
    }

    /// <summary>Opens it with a burst, and then shows what was in it, also to whoever has closed its window meanwhile.</summary>
    public void Open(Action show)
    {
        isOpening = true;
        GetComponent<Animator>()?.Play("Open");
        HotMain.instance.After(TimeOfOpening, () =>
        {
            isOpening = false;
            show();
        });
    }
}
