namespace Game.Hall;

/// <summary>Lets the player look through the emblems, one after the other.</summary>
sealed class EmblemChoice
{
    readonly SceneObject node;
    readonly int[] emblems = [.. DataManager.Instance.AssociationIconTable.Keys];
    int place;

    /// <param name="node">Has "Icon" and the buttons "Pre" and "Next".</param>
    /// <param name="own">
    /// The row of the emblem that the association has, with which it begins.
    /// If no table has it, it begins with the second, from where one can go either way.
    /// </param>
    public EmblemChoice(SceneObject node, int? own = null)
    {
        this.node = node;
        Turn("Pre", -1);
        Turn("Next", 1);
        Show(Array.IndexOf(emblems, own ?? emblems[0]) is >= 0 and var known ? known : Math.Min(1, emblems.Length - 1));
    }

    /// <summary>The row of the emblem that is seen.</summary>
    public int Chosen => emblems[place];

    void Turn(string button, int step) => node.OnPress(button, () => Show(Math.Clamp(place + step, 0, emblems.Length - 1)));

    void Show(int place)
    {
        this.place = place;
        node.SetActive("Pre", place > 0);
        node.SetActive("Next", place < emblems.Length - 1);
        node.SetImage("Icon", AssociationKit.EmblemOf(Chosen));
    }
}
