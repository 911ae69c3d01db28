using System.Numerics;
using Game.Data;
using Game.UI;

namespace Game.Fight;

/// <summary>
/// Explains a newcomer's first game: a bun says what to lay, and a hand points at it. The step follows from what the player
/// has laid, so that a return finds it; after any other play the words end, and the game goes on.
/// </summary>
public sealed class ViewLesson : IL_UIBase
{
    const string Template = "UILesson", IsSkipped = "LessonSkipped";
    const int CardOrderStep = 1, GroupOrderStep = 5;

    /// <summary>At the table in space the played cards lie where the words would be; these rise by so much.</summary>
    const float RiseInSpace = 34;

    /// <summary>The part of a card in the hand that no other card covers.</summary>
    static readonly Vector2 corner = new(34, -56);

    readonly TableEvents eventTable = new();
    RectTransform talk = null!;
    Vector2 place;
    int shown = -1;

    static IReadOnlyList<LessonData> Steps => DataManager.Instance.LessonList;
    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgMyMahjongInfo Own => Table.paiJuInfo!.MsgMyMahjongInfo;
    static SceneObject Fight => FightUIControler.Instance.SceneObject;

    /// <summary>What the player has laid so far; nothing for a pass.</summary>
    static IEnumerable<CardSet> Plays => Own.DaPaiHistory.Select(group => CardsOf(group.UseCardData.Select(used => used.Card)));

    /// <summary>What should be pressed now, by its path below the screen of the table; "" while the others play.</summary>
    public string Target { get; private set; } = "";

    /// <summary>Begins to explain if these are the cards of the lesson.</summary>
    public static void Offer()
    {
        if (LocalPlayerData.Get(IsSkipped) != null || Table.playType != PlayType.Gold || Steps.Count == 0)
            return;
        var hand = Plays.Aggregate(CardsOf(Own.MJ), (all, play) => all.With(play));
        if (hand == CardText.Read(Steps[0].hands.Split(", ")[0]))
            ScreenManager.Instance.CreateMenu(Template);
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Skip", () =>
        {
            LocalPlayerData.Set(IsSkipped, true);
            Close();
        });
        talk = SceneObject.Find<RectTransform>("Talk")!;
        place = talk.AnchoredPosition;
        eventTable.Add(GameEventType.OnResult, _ => After(1, Close));
        eventTable.Follow(this);
        SetActive(SceneObject, "Talk", false);
        SetActive(SceneObject, "Pointer", false);
    }

    protected override void EachFrame()
    {
        var plays = Plays.ToArray();
        if (plays.Index().Any(play => !IsPlanned(play.Index, play.Item)))
        {
            Close();
            return;
        }
        var isLast = plays.Length >= Steps.Count - 1;
        var isTurn = Fight.Find("Control")!.IsActive;
        // The open card counter and the gifts need the place of all but the hand.
        var isCovered = Fight.Find("CardCounter")!.IsActive || Fight.Find("GiftPanel")!.IsActive;
        SetActive(SceneObject, "Steps", !isCovered);
        SetActive(SceneObject, "Skip", !isCovered);
        Show((isTurn || isLast) && !isCovered ? Math.Min(plays.Length, Steps.Count - 1) : -1);
        Target = isTurn && !isLast ? FindTarget(Steps[plays.Length]) : "";
        Point();
    }

    static bool IsPlanned(int step, CardSet cards) =>
        step < Steps.Count && (Steps[step].play == "" ? cards.Count == CardGroup.MostCards : cards == CardText.Read(Steps[step].play));

    static CardSet CardsOf(IEnumerable<int> ids) => CardSet.Of(ids.Select(CardController.Instance.Get));

    void Show(int step)
    {
        if (step == shown)
            return;
        shown = step;
        SetActive(SceneObject, "Talk", step >= 0);
        if (step < 0)
            return;
        SetText("Talk/Say/Words", Steps[step].words);
        SetImage(SceneObject, "Talk/Bun", $"emoji/{Steps[step].mood}");
        var showsCards = Steps[step].step == CardOrderStep;
        var showsGroups = Steps[step].step == GroupOrderStep;
        SetActive(SceneObject, "Talk/Cards", showsCards);
        SetActive(SceneObject, "Talk/Groups", showsGroups);
        talk.AnchoredPosition = place + new Vector2(0, Table.IsSimpleMode || showsCards || showsGroups ? 0 : RiseInSpace);
        foreach (var (index, leaf) in SceneObject.Find("Steps/Leaves")!.Transform.Children.ToArray().Index())
            leaf.GetComponent<Image>()!.Color = Color.White.WithAlpha(index <= step ? 1 : .25f);
    }

    /// <summary>First the cards, or the control that finds them, then the button that lays them.</summary>
    static string FindTarget(LessonData step)
    {
        const string Lay = "Control/BaseRight/Da";
        var wanted = CardText.Read(step.play);
        var selected = Fight.GetComponent<ViewHandMahJong>()!.Selected;
        if (wanted.IsEmpty ? selected.Count == CardGroup.MostCards : selected == wanted)
            return Lay;
        if (!selected.IsEmpty && !wanted.Contains(selected))
            return "Control/BaseLeft/ReSelect";
        return step.control switch
        {
            "" => $"MyMahJong/Cards/{wanted.Without(selected).ToList()[0].ID}",
            "Tip" => "Control/BaseRight/Tip",
            var chip => $"Control/Operate/{chip}",
        };
    }

    void Point()
    {
        var target = Target == "" ? null : Fight.Find(Target);
        SetActive(SceneObject, "Pointer", target != null);
        if (target?.Transform is not RectTransform place)
            return;
        var spot = Target.StartsWith("MyMahJong", StringComparison.Ordinal)
            ? new Vector2(place.Rect.X, place.Rect.Y + place.Rect.Height) + corner
            : place.Rect.Center;
        SceneObject.Find("Pointer")!.Transform.Position = place.ToWorld(new(spot, 0));
    }
}
