namespace Game.Hall;

/// <summary>Lets the player look through the emblems, one after the other.</summary>
sealed class EmblemChoice
{
    readonly SceneObject node;
    readonly int[] emblems = [.. DataManager.Instance.AssociationIconTable.Keys];
    int place;

    /// <param name="node">Has "Icon" and the buttons "Pre" and "Next".</param>
    /// <param name="first">The row of the emblem with which it begins.</param>
    public EmblemChoice(SceneObject node, int first = 1)
    {
        this.node = node;
        Turn("Pre", -1);
        Turn("Next", 1);
        Show(Math.Max(0, Array.IndexOf(emblems, first)));
    }

    /// <summary>The row of the emblem that is seen.</summary>
    public int Chosen => emblems[place];

    void Turn(string button, int step) => node.SetButtonAction(button, () =>
    {
        Globle.AudioManager.PlaySound("Menu");
        Show(Math.Clamp(place + step, 0, emblems.Length - 1));
    });

    void Show(int place)
    {
        this.place = place;
        node.SetActive("Pre", place > 0);
        node.SetActive("Next", place < emblems.Length - 1);
        node.SetImage("Icon", AssociationKit.EmblemOf(Chosen));
    }
}
