namespace Game;

/// <summary>A chest on a node made from the template of this name: it shines when it can be opened.</summary>
public sealed class TeaChest : MonoBase
{
    const float TimeOfOpening = .75f;

    static readonly Color reached = Color.Parse("#FFD866"), missing = Color.Parse("#D9CDB2"), reachedOnPaper = Color.Parse("#8A5A12"), missingOnPaper = Color.Parse("#6A584A");

    /// <summary>While it opens, it keeps its look, whatever the news are.</summary>
    bool isOpening;

    /// <summary>Whether its label stands on paper.</summary>
    public bool IsOnPaper { get; set; }

    public Button? Button => SceneObject.Find<Button>("Icon");

    /// <param name="place">Richer chests stand further on.</param>
    /// <param name="open">What a press does when it can be opened.</param>
    /// <param name="look">What it does otherwise.</param>
    public void Show(int place, string label, bool isOpen, bool isReached, Action open, Action look)
    {
        var canOpen = isReached && !isOpen;
        SceneObject.SetText("Value", label);
        SceneObject.SetTextColor("Value", IsOnPaper ? isReached ? reachedOnPaper : missingOnPaper : isReached ? reached : missing);
        SceneObject.SetActive("huoyuedu_tishi", canOpen);
        SceneObject.SetActive("mark", canOpen);
        if (!isOpening)
            SceneObject.SetImage("Icon", isOpen ? $"箱子打开0{place}" : $"chests/chest-{place}");
        SceneObject.SetButtonAction("Icon", () =>
        {
            Globle.AudioManager.PlaySound("Menu");
            if (canOpen)
                open();
            else
                look();
        });
    }

    /// <summary>Opens it with a burst, and then shows what was in it.</summary>
    public void Open(Action show)
    {
        isOpening = true;
        GetComponent<Animator>()?.Play("Open");
        After(TimeOfOpening, () =>
        {
            isOpening = false;
            show();
        });
    }
}
