namespace Game.Hall;

/// <summary>
/// The old ginkgo on a node made from the template "TreePicture". It grows through four ages, each level hangs one more
/// lantern, and the gold below it lies as high as the pool is full.
/// </summary>
public sealed class TreePicture : IL_MonoBase
{
    const int Papers = 5, Rabbits = 4, Lotuses = 4;

    /// <summary>The levels at which the next age begins.</summary>
    static readonly int[] ages = [0, 6, 10, 14];

    /// <summary>Where lanterns hang in each age: left and up from the foot of the tree, and the length of the string.</summary>
    static readonly (int X, int Y, int String)[][] places =
    [
        [(-74, 182, 4), (-44, 176, 24), (34, 184, 18), (64, 190, 36), (-16, 196, 40)],
        [(-150, 250, 6), (-120, 234, 30), (-90, 250, 4), (-62, 232, 44), (-34, 250, 22), (56, 244, 16), (90, 260, 48), (124, 266, 10), (158, 266, 36)],
        [(-288, 246, 12), (-244, 220, 34), (-198, 236, 6), (-152, 248, 48), (-102, 272, 26), (114, 264, 26), (168, 232, 40), (222, 220, 0), (272, 240, 30)],
        [(-340, 262, 8), (-292, 226, 34), (-242, 222, 4), (-190, 250, 50), (-136, 262, 24), (142, 270, 26), (200, 246, 54), (264, 230, 6), (326, 262, 40), (-96, 470, 8), (112, 486, 8)],
    ];

    int shown;

    public void Show(int level, long gold, long most)
    {
        var age = Array.FindLastIndex(ages, first => level >= first);
        SceneObject.SetImage("Tree", $"tree/tree-{age + 1}");
        ShowLanterns(level, places[age]);
        var thirds = most > 0 && gold > 0 ? Math.Clamp((int)Math.Ceiling(3f * gold / most), 1, 3) : 0;
        SceneObject.SetActive("Leaves", thirds > 0);
        if (thirds > 0)
            SceneObject.SetImage("Leaves", $"tree/leaves-{thirds}");
        shown = level;
    }

    /// <summary>Lotus lanterns float in the water, all others hang in the tree.</summary>
    void ShowLanterns(int level, (int X, int Y, int String)[] tree)
    {
        const int First = 1, Palaces = Papers + Rabbits + Lotuses;
        var lotuses = Math.Clamp(level - Papers - Rabbits, 0, Lotuses);
        var hanging = Enumerable.Range(First, level).Where(number => number is <= Papers + Rabbits or > Palaces).ToArray();
        Rows.Fill(SceneObject.Find("Lanterns")!, hanging.Take(tree.Length).Index(), (lantern, row) =>
        {
            var (place, length) = (tree[lantern.Index], tree[lantern.Index].String);
            var kind = lantern.Item > Palaces ? "-4" : lantern.Item > Papers ? "-2" : "";
            ((RectTransform)row.Transform).AnchoredPosition = new(place.X, place.Y);
            row.Find<RectTransform>("Hanging/String")!.SizeDelta = new(2, length + 18);
            row.Find<RectTransform>("Hanging/Light")!.AnchoredPosition = new(kind == "-2" ? -11 : 0, -length);
            row.SetImage("Hanging/Light", $"items/lantern{kind}");
            if (shown > 0 && lantern.Item > shown)
                row.GetComponent<Animator>()?.Play("Hang");
        });
        SceneObject.SetActive("Water", lotuses > 0);
        for (var lotus = 1; lotus <= Lotuses; lotus++)
            SceneObject.SetActive($"Water/{lotus}", lotus <= lotuses);
    }
}
