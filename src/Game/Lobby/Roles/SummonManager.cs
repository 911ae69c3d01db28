using System.Collections;
using System.Numerics;

namespace Game.Hall;

/// <summary>
/// Directs the terrace: the case that the player opens, and the cards that rise out of it, turn over, wait to be looked
/// at, and fly back. It knows nothing of prices and requests; the page tells it what has been drawn.
/// </summary>
public sealed class SummonManager : IL_MonoBase
{
    /// <summary>How far the lid follows the finger, in seconds of the opening; beyond it the case springs open.</summary>
    const float Threshold = .135f;

    const float Nearer = 1.12f, TimeToComeNearer = 1.2f, ShadeTime = .2f, TrembleTime = 2;
    const float TimeBetweenTurns = .12f, HalfTurn = .15f;
    const int Fine = 4, Rare = 5;

    readonly List<GameItemData> cards = [];
    ViewUISummonYingLing? viewUISummon;
    Timeline opening = null!, reveal = null!;
    State state;
    bool isTen, isOverTurn;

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
    Transform Case => World.Find("kaixiang-one/kaixiang-ten/Case")!.Transform;
    CanvasGroup Light => World.Find<CanvasGroup>("baiguang")!;

    // ---- What the page tells

    /// <summary>Shows beside the case whom the machine's book promises: the two best.</summary>
    public void SetJuese(int machine)
    {
        var best = Data.Reward.ReadAll(DataManager.Instance.EggTable[machine].dropPools)
            .Where(entry => entry.Type == ItemType.DATA_JSON_TYPE_ROLE && DataManager.Instance.RoleTable.ContainsKey(entry.Id))
            .OrderByDescending(entry => DataManager.Instance.RoleTable[entry.Id].quality).Take(2).ToList();
        foreach (var (side, entry) in new[] { "Left", "Right" }.Zip(best))
            VisitCard.Show(World.Find($"Rest/{side}")!, entry.Id);
    }

    /// <summary>Prepares the case for a draw that has just been ordered.</summary>
    public void SetDirector(bool isTen, ViewUISummonYingLing view)
    {
        viewUISummon = view;
        cards.Clear();
        if (state == State.Flying)
            next = isTen;
        else
            Arm(isTen);
    }

    /// <summary>Lays the drawn things into the case. The light under its lid tells the best of them.</summary>
    public void SetCards(IReadOnlyList<GameItemData> drawn)
    {
        cards.AddRange(drawn);
        if (state == State.Armed)
            DressCards();
    }

    /// <summary>Nothing has been drawn after all.</summary>
    public void GiveUp()
    {
        next = null;
        if (state == State.Armed)
            Reset();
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
        opening.Time = time;
        opening.Evaluate();
    }

    /// <summary>Sends the cards back into the case.</summary>
    public void GoToFly()
    {
        if (state != State.Holding)
            return;
        state = State.Flying;
        reveal.Play();
        Light.FadeTo(0, 1);
        ShowCase(isAtWork: true);
        Globle.AudioManager.PlaySound("feizou");
    }

    // ---- From the closed case to the last card

    protected override void Created()
    {
        base.Created();
        Reset();
        ILInvokeRepeating(Tremble, TrembleTime, TrembleTime);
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
        if (state == State.Flying && reveal.Time >= Marks.End)
            Finish();
    }

    void Arm(bool isTen)
    {
        (this.isTen, state, isOverTurn) = (isTen, State.Armed, false);
        (opening, reveal) = isTen ? (Find("kaixiang-ten"), Find("kaixiang-ten_Move")) : (Find("kaixiang-one"), Find("kaixiang-one_Move"));
        World.Find<CanvasGroup>("Rest")!.FadeTo(0, ShadeTime);
        World.Find<Image>("Dark")!.FadeTo(.46f, ShadeTime);
        ShowCase(isAtWork: true);
        if (cards.Count > 0)
            DressCards();
    }

    Timeline Find(string name) => SceneObject.GetComponentsBelow<Timeline>(withHidden: true).Find(timeline => timeline.Name == name)!;

    /// <summary>The case comes to the front for a draw.</summary>
    void ShowCase(bool isAtWork)
    {
        Case.ScaleTo(isAtWork ? 1.2f : 1, ShadeTime);
        Case.GetComponent<CanvasGroup>()!.FadeTo(1, ShadeTime);
    }

    void DressCards()
    {
        foreach (var (index, card) in cards.Index())
        {
            var place = CardAt(index);
            VisitCard.Show(place.Find("Face")!, card);
            foreach (var part in new[] { "Face", "Ring", "Burst" })
                IL_UIBase.SetActive(place, part, false);
            IL_UIBase.SetActive(place, "Back", true);
            IL_UIBase.SetActive(place, "Glow", card.m_Quality >= Fine && card == cards.MaxBy(other => other.m_Quality));
        }
        var best = cards.Max(card => card.m_Quality);
        IL_UIBase.SetActive(Light.SceneObject, "baiguang_putong", best < Fine);
        IL_UIBase.SetActive(Light.SceneObject, "baiguang_purple", best == Fine);
        IL_UIBase.SetActive(Light.SceneObject, "baiguang_orange", best >= Rare);
        IL_UIBase.SetImageColor(Case.SceneObject, "Seam", Color.Parse(best switch { < Fine => "#CFEBFF", Fine => "#E0C4FF", _ => "#FFE2A0" }));
        IL_UIBase.SetActive(Case.SceneObject, "Seam", true);
        Light.FadeTo(.6f, .6f);
        IL_UIBase.SetActive(SceneObject, "jiantou", true);
    }

    SceneObject CardAt(int index) => reveal.SceneObject.Find($"Way_{index + 1}/Ka_{index + 1}")!;

    /// <summary>Something in the case wants to get out.</summary>
    void Tremble()
    {
        if (state != State.Armed || cards.Count == 0 || opening.Time > 0)
            return;
        const float Step = .05f;
        Case.LocalTurnTo(new(0, 0, 1.2f), Step)
            .Then(Case.LocalTurnTo(new(0, 0, -1.2f), Step)).Then(Case.LocalTurnTo(new(0, 0, .8f), Step)).Then(Case.LocalTurnTo(Vector3.Zero, Step));
    }

    IEnumerator Open()
    {
        state = State.Opening;
        Case.SceneObject.StopTweens();
        (Case.LocalEulerAngles, Case.LocalScale) = (Vector3.Zero, new(1.2f));
        IL_UIBase.SetActive(SceneObject, "jiantou", false);
        Globle.AudioManager.PlaySound("kaixiang");
        World.Find<Burst>("Sparks")!.Play();
        World.Find<Burst>("Leaves")!.Play();
        Light.FadeTo(1, .3f);
        opening.Time = Threshold;
        opening.Play();
        World.Transform.ScaleTo(Nearer, TimeToComeNearer).Eased(Easing.InOutSine);
        viewUISummon?.ReSetTouch();
        yield return Wait.Seconds(TimeToComeNearer);
        state = State.Revealing;
        World.Transform.ScaleTo(1, .5f).Eased(Easing.InOutSine);
        Case.ScaleTo(.84f, .5f);
        if (isTen)
            Case.GetComponent<CanvasGroup>()!.FadeTo(0, .3f);
        World.Find<Image>("Dark")!.FadeTo(.62f, .5f);
        reveal.SceneObject.IsActive = true;
        reveal.Stop();
        reveal.Play();
    }

    IEnumerator TurnCards()
    {
        for (var index = 0; index < cards.Count; index++)
        {
            StartILRoutine(TurnOver(CardAt(index), cards[index].m_Quality));
            yield return Wait.Seconds(TimeBetweenTurns);
        }
    }

    /// <summary>A card grows narrow, and wide again with its other side. Fine ones send out a ring, rare ones keep their light.</summary>
    static IEnumerator TurnOver(SceneObject card, int quality)
    {
        Globle.AudioManager.PlaySound("fanka");
        var scale = card.Transform.LocalScale;
        card.Transform.ScaleTo(scale with { X = 0 }, HalfTurn).Eased(Easing.Linear);
        yield return Wait.Seconds(HalfTurn);
        IL_UIBase.SetActive(card, "Back", false);
        IL_UIBase.SetActive(card, "Glow", false);
        IL_UIBase.SetActive(card, "Face", true);
        IL_UIBase.SetActive(card, "Burst", quality >= Rare);
        IL_UIBase.SetActive(card, "Ring", quality >= Fine);
        card.Transform.ScaleTo(scale, HalfTurn).Eased(Easing.OutCubic);
    }

    /// <summary>Lets the player look, and presents companions who have come with ten cards.</summary>
    void Hold()
    {
        state = State.Holding;
        reveal.Pause();
        viewUISummon?.ReSetFlyBtn(true);
        if (!isTen)
            return;
        viewUISummon?.ShowTenBtn(true);
        var roles = cards.Where(card => card.m_Type == ItemType.DATA_JSON_TYPE_ROLE).Select(card => card.m_Id).ToList();
        if (roles.Count > 0)
            ScreenManager.Instance.CreateMenu<ViewAddRole>(UIPath.UI_AddRole)?.AddRoleRange(roles);
    }

    void Finish()
    {
        Reset();
        if (next is { } isTen)
        {
            next = null;
            Arm(isTen);
        }
        viewUISummon?.RefleshUI(true);
    }

    void Reset()
    {
        state = State.Idle;
        foreach (var timeline in SceneObject.GetComponentsBelow<Timeline>(withHidden: true))
            timeline.Stop();
        SetActive("kaixiang-one_Move", false);
        SetActive("kaixiang-ten_Move", false);
        IL_UIBase.SetActive(SceneObject, "jiantou", false);
        IL_UIBase.SetActive(Case.SceneObject, "Seam", false);
        World.StopTweens();
        World.Transform.ScaleTo(1, ShadeTime);
        World.Find<CanvasGroup>("Rest")!.FadeTo(1, ShadeTime);
        World.Find<Image>("Dark")!.FadeTo(0, ShadeTime);
        Light.FadeTo(0, ShadeTime);
        ShowCase(isAtWork: false);
    }

    void SetActive(string timeline, bool isActive) => Find(timeline).SceneObject.IsActive = isActive;
}
