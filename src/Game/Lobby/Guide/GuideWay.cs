namespace Game.Hall;

/// <summary>
/// The way of a step through the windows. It knows which control is next, also for players who have gone another way: who
/// has closed a window too early is led there again, and who is through already isn't sent back.
/// </summary>
/// <param name="onDeed">Called when the player has done what the step is about.</param>
/// <param name="onArrival">Called when the terrace has opened for the first time, if there is something to say.</param>
public sealed class GuideWay(GuideStep step, Action onDeed, Action onArrival)
{
    /// <summary>So long a window may take to open before the way is sought anew.</summary>
    const float Patience = 1.5f;

    /// <summary>After so long the player must be lost, and is shown the way out of the window.</summary>
    const float TimeToGetLost = 8;

    /// <summary>So often somebody is led in again who has left before the deed. Then they may go, or a server that doesn't grant it would hold them.</summary>
    const int MostReturns = 2;

    /// <summary>The first control on the terrace, for steps that lead there.</summary>
    const int Terrace = 2;

    int place, returns;
    float waited;
    bool hasArrived, isDone;
    Button? next;

    /// <summary>What should be pressed now; none while something else lies over it.</summary>
    public Button? Target { get; private set; }

    public bool IsOver { get; private set; }

    bool MayLeave => isDone || returns >= MostReturns;

    public void Follow()
    {
        // Whoever has done it in another way is only shown the way back.
        if (!isDone && !step.IsPossible)
        {
            place = Math.Max(place, step.Deed + 1);
            NoteDeed();
        }
        // What a slow server brings late is worth a step back.
        if (!isDone && place > step.Deed && Find(step.Deed) != null)
            place = step.Deed;
        Target = Find(place);
        waited = Target == null ? waited + Scene.Current.Time.Delta : 0;
        if (waited > Patience)
            SeekAnew();
        next = Target;
        if (waited > TimeToGetLost && HitSceenEffect.FindWindow() is IL_UIBase and not ViewMainInterface and var window && window.WayOut is { } exit && !IsCovered(exit.RectTransform))
            Target = exit;
    }

    /// <summary>Hears what the player presses.</summary>
    public void Note(Button pressed)
    {
        if (pressed == next && !IsOver)
            GoOn();
    }

    public bool LeadsThrough(Component window) => step.Controls.Any(control => control.StartsWith($"{window.Name}/", StringComparison.Ordinal));

    static bool IsCovered(RectTransform place)
    {
        var middle = Scene.Current.Screen.FromWorld(place.ToWorld(new(place.Rect.Center, 0)));
        return Scene.Current.Input.HitTest(middle)?.Transform.IsBelow(place) != true;
    }

    /// <summary>The button at a path, if it can be pressed right now.</summary>
    public static Button? FindButton(string path)
    {
        if (path.Split(" if ") is [var control, var condition])
            return Scene.Current.Find(condition)?.IsShown == true ? FindButton(control) : null;
        var (parent, last) = (path[..path.LastIndexOf('/')], path[(path.LastIndexOf('/') + 1)..]);
        var button = last switch
        {
            ['*', .. var name] => FirstBelow(Scene.Current.Find(parent), name),
            GuideStep.Slot => SlotIn(Scene.Current.Find(parent)),
            GuideStep.Companion => CellOfCompanion(),
            _ => Scene.Current.Find(path)?.GetComponent<Button>(),
        };
        if (parent == GuideStep.MenuCards && button != null)
            ScreenManager.Instance.FindMenu<ViewLobbyMenu>()?.BringIntoView(button);
        return IsOpen(button) && !IsCovered(button!.RectTransform) ? button : null;
    }

    /// <summary>A grey button only tells what is missing.</summary>
    static bool IsOpen(Button? button) => button is { IsUsable: true, Pose: not ControlState.Disabled, SceneObject.IsShown: true };

    static Button? FirstBelow(SceneObject? list, string name = "") => list?.GetComponentsBelow<Button>().Find(button => IsOpen(button) && (name == "" || button.Name == name));

    /// <summary>The plus that takes one of the free cards. Slots for tools come first, then those for functions; a pattern stands before them.</summary>
    static Button? SlotIn(SceneObject? list) => list == null ? null : SkillCardManager.GetFreeCards().Select(card => SkillCardManager.RowOf(card)!.type)
        .Where(type => type < list.Transform.ChildCount).Select(type => FirstBelow(list.Transform.GetChild(type).SceneObject, "Add")).FirstOrDefault(plus => plus != null);

    /// <summary>Brings the companion into view, who stands far behind those who are here already.</summary>
    static Button? CellOfCompanion()
    {
        if (GuideStep.FindCompanion() is not { } companion || Scene.Current.Find(GuideStep.CompanionList)?.GetComponent<UIScrollControl>() is not { } list)
            return null;
        var place = RoleKit.Everybody.ToList().IndexOf(companion);
        if (list.CellOf(place) is not { } cell || IsCovered((RectTransform)cell.Transform))
            list.MoveToIndex(place);
        return list.CellOf(place)?.GetComponent<Button>();
    }

    Button? Find(int control) => FindButton(step.Controls[control]);

    void SeekAnew()
    {
        if (MayLeave && Find(0) != null)
        {
            IsOver = true;
            return;
        }
        var first = MayLeave && place > step.Deed ? step.Deed + 1 : 0;
        var others = Enumerable.Range(place + 1, step.Controls.Length - place - 1).Concat(Enumerable.Range(first, place - first).Reverse());
        // Before the deed, the way out is only for those who see nothing else.
        if (others.OrderBy(other => !MayLeave && other > step.Deed).Select(other => (int?)other).FirstOrDefault(other => Find(other!.Value) != null) is not { } found)
            return;
        if (found < place)
            returns++;
        (place, waited, Target) = (found, 0, Find(found));
    }

    void NoteDeed()
    {
        isDone = true;
        onDeed();
    }

    /// <summary>The player has pressed the next control. Whoever goes out before the deed is led in again.</summary>
    void GoOn()
    {
        if (place == step.Deed)
            NoteDeed();
        if (place > step.Deed && !MayLeave)
        {
            (place, returns) = (0, returns + 1);
            return;
        }
        IsOver = ++place == step.Controls.Length;
        if (place != Terrace || step.Arrival == 0 || hasArrived)
            return;
        hasArrived = true;
        onArrival();
    }
}
