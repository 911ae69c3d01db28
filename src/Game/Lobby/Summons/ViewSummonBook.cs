using System.Numerics;

namespace Game.Hall;

/// <summary>Shows what a machine holds as a fan of cards that goes round and round; the one in the middle is the largest.</summary>
public sealed class ViewSummonBook : PopWindowBase
{
    const float _sizeX = 150, Drop = 12, SnapTime = .5f, SlowEnough = 100;
    const int LeastCards = 15, FirstInMiddle = 3;

    readonly List<SceneObject> _cardPos = [];
    Vector2 velocity;
    float place = FirstInMiddle;
    bool _isDrag;

    public int niuDanId { get; set; } = (int)ViewUISummonYingLing.ModelType.COMMON;

    /// <summary>How far the fan sinks at a distance from its middle: 0, 1, 3, 6 and so on, and smoothly between.</summary>
    public static float Foo(float a) => a <= 0 ? 0 : a < 1 ? a : Foo(a - 1) + a;

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        var drag = SceneObject.Find<EventTrigger>("Fan")!;
        drag.Add(EventTriggerType.BeginDrag, _ => Begin());
        drag.Add(EventTriggerType.Drag, pointer => Move(pointer.Delta.X));
        drag.Add(EventTriggerType.EndDrag, _ => _isDrag = false);
        MakeCards();
        Lay();
    }

    /// <summary>A small pool is laid out several times, so that the fan closes to a ring.</summary>
    void MakeCards()
    {
        var (things, pattern) = (ViewHandBook.GetData(niuDanId), SceneObject.Find("Fan/Item")!);
        pattern.IsActive = false;
        while (things.Count > 0 && _cardPos.Count < LeastCards)
        {
            foreach (var thing in things)
            {
                var card = pattern.Clone(pattern.Transform.Parent!);
                card.IsActive = true;
                VisitCard.Show(card.Find("Card")!, thing.Item);
                SetPlainText(card, "Chance", ViewHandBook.ChanceOf(thing, things));
                var number = _cardPos.Count;
                SetButtonAction(card, "", () => OnClickCard(number, thing.Item));
                _cardPos.Add(card);
            }
        }
    }

    void Begin()
    {
        _isDrag = true;
        velocity = Vector2.Zero;
        SceneObject.StopTweens();
    }

    void Move(float way)
    {
        place -= way / _sizeX;
        velocity = new(way / MathF.Max(Scene.Current.Time.Delta, .001f), 0);
        Lay();
    }

    protected override void EachFrame()
    {
        if (_isDrag || velocity == Vector2.Zero)
            return;
        velocity *= MathF.Pow(.05f, Scene.Current.Time.Delta);
        place -= velocity.X * Scene.Current.Time.Delta / _sizeX;
        Lay();
        if (MathF.Abs(velocity.X) > SlowEnough)
            return;
        velocity = Vector2.Zero;
        GoTo(MathF.Round(place));
    }

    void GoTo(float target) => this.Change(place, target, SnapTime, now =>
    {
        place = now;
        Lay();
    });

    void OnClickCard(int number, GameItemData item)
    {
        if (_isDrag || velocity != Vector2.Zero)
            return;
        GoTo(place + DistanceOf(number));
        ViewItemData.ShowPropDetail(item, isShowUse: false);
    }

    /// <summary>How many cards a card is away from the middle, the shorter way round.</summary>
    float DistanceOf(int number)
    {
        var (count, distance) = (_cardPos.Count, (number - place) % _cardPos.Count);
        return distance > count / 2f ? distance - count : distance < -count / 2f ? distance + count : distance;
    }

    void Lay()
    {
        foreach (var (number, card) in _cardPos.Index())
        {
            var distance = DistanceOf(number);
            var rect = (RectTransform)card.Transform;
            rect.AnchoredPosition = new(_sizeX * distance, 80 - Drop * Foo(MathF.Abs(distance)));
            rect.LocalEulerAngles = new(0, 0, -5 * distance);
            rect.LocalScale = new(Math.Clamp(1.35f - .35f * MathF.Abs(distance), 1, 1.35f));
            card.IsActive = MathF.Abs(distance) < 6;
        }
        if (_cardPos.Count > 0)
            _cardPos.MinBy(card => MathF.Abs(DistanceOf(_cardPos.IndexOf(card))))!.Transform.SetAsLastSibling();
    }
}
