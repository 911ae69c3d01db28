using System.Collections;
using Game.Data;

namespace Game.Hall;

/// <summary>
/// Directs the terrace: the case that the player opens, and the cards that rise out of it, turn over, wait to be looked
/// at, and fly back. It knows nothing of prices and requests; the page tells it what has been drawn.
/// </summary>
public sealed class SummonManager : IL_MonoBase
{
    /// <summary>How far the lid follows the finger, in seconds of the opening; beyond it the case springs open.</summary>
    const float Threshold = .135f;

    /// <summary>When the lid stands, in seconds of the opening, and how long it falls.</summary>
    const float TimeOfLid = .5f, TimeToShut = .2f;

    const float Nearer = 1.12f, TimeToComeNearer = 1.2f, ShadeTime = .2f, TrembleTime = 2, TimeBetweenTurns = .12f;

    readonly List<GameItemData> cards = [];
    ViewUISummonYingLing? viewUISummon;
    SummonCase box = null!;
    Timeline opening = null!, reveal = null!;
    State state;
    bool isTen, isOverTurn, isShutting, opensItself;

    /// <summary>A draw that was ordered while the cards of the one before still fly.</summary>
    bool? next;

    enum State
    {
        Idle,
        /// <summary>The player has paid; the case waits for its cards, and then for the finger.</summary>
        Armed,
        Opening,
        Revealing,
        Holding,
        Flying,
    }

    /// <summary>When the cards turn over, wait for the player, and are gone, in seconds of their own timeline.</summary>
    (float Turn, float Hold, float End) Marks => isTen ? (1, 4.2f, 5.545f) : (.966f, 1.1f, 2.5f);

    SceneObject World => SceneObject.Find("World")!;
    int Best => cards.Max(card => card.m_Quality);

    /// <summary>The cards with their places. What a server gives beyond these lies in the bag already.</summary>
    IEnumerable<(GameItemData Item, SceneObject Card)> Laid =>
        cards.Zip(reveal.Transform.Children.ToArray(), (item, way) => (item, way.SceneObject.Find("Arc/Ka")!));

    // ---- What the page tells

    /// <summary>Shows beside the case whom the machine's book promises: the two best.</summary>
    public void SetJuese(int machine)
    {
        var best = Data.Reward.ReadAll(DataManager.Instance.EggTable[machine].dropPools)
            .Where(entry => entry.Type == ItemType.DATA_JSON_TYPE_ROLE && DataManager.Instance.RoleTable.ContainsKey(entry.Id))
            .OrderByDescending(entry => DataManager.Instance.RoleTable[entry.Id].quality).Take(2).ToList();
        foreach (var (place, side) in new[] { "Left", "Right" }.Index())
        {
            var card = World.Find($"Rest/{side}")!;
            card.IsActive = place < best.Count;
            if (place < best.Count)
                VisitCard.Show(card, best[place].Id);
        }
    }

    /// <summary>Prepares the case for a draw that has just been ordered.</summary>
    public void SetDirector(bool isTen, ViewUISummonYingLing view)
    {
        viewUISummon = view;
        cards.Clear();
        opensItself = state == State.Flying;
        if (opensItself)
            next = isTen;
        else
            Arm(isTen);
    }

    /// <summary>Lays the drawn things into the case. The light under its lid tells the best of them.</summary>
    public void SetCards(IReadOnlyList<GameItemData> drawn)
    {
        cards.AddRange(drawn);
        if (state == State.Armed)
            LayCards();
    }

    /// <summary>
    /// Nothing has been drawn after all.
    /// The player gets the page back at once, or when the cards of the draw before are away.
    /// </summary>
    public void GiveUp()
    {
        next = null;
        if (state != State.Armed)
            return;
        Rest();
        viewUISummon?.RefleshUI(true);
    }

    /// <summary>Leads the lid by hand, or lets it spring open.</summary>
    /// <param name="time">A share of the opening, in its seconds.</param>
    public void Evaluate(float time)
    {
        if (state != State.Armed || cards.Count == 0)
            return;
        if (time > Threshold)
        {
            StartILRoutine(Open());
            return;
        }
        if (time == 0 && opening.Time > 0)
            Globle.AudioManager.PlaySound("Close");
        LeadLid(time);
    }

    /// <summary>Sends the cards back into the case.</summary>
    public void GoToFly()
    {
        if (state != State.Holding)
            return;
        (state, isShutting) = (State.Flying, false);
        reveal.Play();
        box.Darken(.8f);
        box.Move(isAtWork: true);
        Globle.AudioManager.PlaySound("feizou");
    }

    // ---- From the closed case to the last card

    protected override void Created()
    {
        base.Created();
        box = new(World);
        Rest();
        ILInvokeRepeating(Tremble, TrembleTime, TrembleTime);
        AtEnd(ShowMissed);
    }

    /// <summary>Whoever leaves the shut case still learns what lies in it.</summary>
    void ShowMissed()
    {
        if (state is State.Armed or State.Opening && cards.Count > 0 && SceneManage.Instance.nextScene == SceneManage.Hall)
            PWTool.ShowAwards(cards);
    }

    protected override void EachFrame()
    {
        if (state == State.Revealing && reveal.Time >= Marks.Turn && !isOverTurn)
        {
            isOverTurn = true;
            StartILRoutine(TurnCards());
        }
        if (state == State.Revealing && reveal.Time >= Marks.Hold)
            Hold();
        if (state == State.Flying && reveal.Time >= Marks.End - TimeToShut)
            Shut();
        if (state == State.Flying && reveal.Time >= Marks.End)
            Finish();
    }

    void Arm(bool isTen)
    {
        this.isTen = isTen;
        state = State.Armed;
        isOverTurn = false;
        (opening, reveal) = isTen ? (Find("kaixiang-ten"), Find("kaixiang-ten_Move")) : (Find("kaixiang-one"), Find("kaixiang-one_Move"));
        World.Find<CanvasGroup>("Rest")!.FadeTo(0, ShadeTime);
        World.Find<Image>("Dark")!.FadeTo(.46f, ShadeTime);
        box.Move(isAtWork: true);
        if (cards.Count > 0)
            LayCards();
    }

    Timeline Find(string name) => SceneObject.GetComponentsBelow<Timeline>(withHidden: true).Find(timeline => timeline.Name == name)!;

    void LayCards()
    {
        var best = cards.MaxBy(card => card.m_Quality);
        foreach (var (place, way) in reveal.Transform.Children.ToArray().Index())
            way.SceneObject.IsActive = place < cards.Count;
        foreach (var (item, card) in Laid)
            DrawnCard.Lay(card, item, isBest: item == best);
        box.Light(Best);
        SceneObject.SetActive("jiantou", !opensItself);
    }

    void Tremble()
    {
        if (state == State.Armed && cards.Count > 0 && opening.Time == 0)
            box.Tremble();
    }

    void LeadLid(float time)
    {
        opening.Time = time;
        opening.Evaluate();
    }

    IEnumerator Open()
    {
        state = State.Opening;
        SceneObject.SetActive("jiantou", false);
        Globle.AudioManager.PlaySound("kaixiang");
        box.Burst(isTen);
        opening.Time = Threshold;
        opening.Play();
        World.Transform.ScaleTo(Nearer, TimeToComeNearer).Eased(Easing.InOutSine);
        viewUISummon?.ReSetTouch();
        yield return Wait.Seconds(TimeToComeNearer);
        state = State.Revealing;
        // The sound swells for as long as the first card takes to turn.
        if (Best >= DrawnCard.Rare)
            Globle.AudioManager.PlaySound("baiguang");
        World.Transform.ScaleTo(1, .5f).Eased(Easing.InOutSine);
        box.StepBack(isTen);
        World.Find<Image>("Dark")!.FadeTo(.62f, .5f);
        reveal.SceneObject.IsActive = true;
        reveal.Stop();
        reveal.Play();
    }

    IEnumerator TurnCards()
    {
        foreach (var (item, card) in Laid)
        {
            StartILRoutine(DrawnCard.TurnOver(card, item.m_Quality));
            yield return Wait.Seconds(TimeBetweenTurns);
        }
    }

    /// <summary>Lets the player look, and presents companions who have come with ten cards.</summary>
    void Hold()
    {
        state = State.Holding;
        reveal.Pause();
        viewUISummon?.ReSetFlyBtn(true);
        var roles = cards.Where(card => card.m_Type == ItemType.DATA_JSON_TYPE_ROLE).Select(card => card.m_Id).ToList();
        if (!isTen)
        {
            // The card alone presents them. Whoever was here for good already has turned into gold.
            foreach (var role in roles.Where(role => !RoleManager.HasCome(role)))
                PWTool.ShowMinTips(ViewAddRole.SayGold(DataManager.Instance.RoleTable[role]), canRepeat: true);
            return;
        }
        viewUISummon?.ShowTenBtn(true);
        if (roles.Count > 0)
            ScreenManager.Instance.CreateMenu<ViewAddRole>(UIPath.UI_AddRole)?.AddRoleRange(roles);
    }

    /// <summary>The last card has drawn the lid down, which falls ever faster. The light of the next draw may be there already.</summary>
    void Shut()
    {
        var passed = 1 - Math.Clamp((Marks.End - reveal.Time) / TimeToShut, 0, 1);
        LeadLid(TimeOfLid * (1 - passed * passed));
        if (isShutting)
            return;
        isShutting = true;
        if (cards.Count > 0 && next != null)
            box.Light(Best);
    }

    void Finish()
    {
        Globle.AudioManager.PlaySound("Close");
        if (next is { } isTen)
        {
            next = null;
            ClearAway();
            Arm(isTen);
        }
        else
        {
            Rest();
        }
        viewUISummon?.RefleshUI(true);
    }

    /// <summary>Nothing is drawn; the terrace waits for the player.</summary>
    void Rest()
    {
        state = State.Idle;
        ClearAway();
        World.StopTweens();
        World.Transform.ScaleTo(1, ShadeTime);
        World.Find<CanvasGroup>("Rest")!.FadeTo(1, ShadeTime);
        World.Find<Image>("Dark")!.FadeTo(0, ShadeTime);
        box.Darken(ShadeTime);
        box.Move(isAtWork: false);
    }

    void ClearAway()
    {
        foreach (var timeline in SceneObject.GetComponentsBelow<Timeline>(withHidden: true))
            timeline.Stop();
        Find("kaixiang-one_Move").SceneObject.IsActive = false;
        Find("kaixiang-ten_Move").SceneObject.IsActive = false;
        SceneObject.SetActive("jiantou", false);
    }
}
