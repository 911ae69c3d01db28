namespace Game.Hall;

/// <summary>
/// The way of a step through the windows. It knows which control is next, also for players who have gone another way: who
/// has closed a window too early is led there again, but not for ever, and who is through already isn't sent back.
/// </summary>
/// <param name="onDeed">Called when the player has done what the step is about.</param>
/// <param name="onArrival">Called when the terrace has opened for the first time, if there is something to say.</param>
public sealed class GuideWay(GuideStep step, Action onDeed, Action onArrival)
{
    /// <summary>So long a window may take to open before the way is sought anew.</summary>
    const float Patience = 1.5f;

    /// <summary>After so long the player must be lost, and is shown the way out of the window.</summary>
    const float TimeToGetLost = 8;

    /// <summary>
    /// So often each control is asked for before the deed.
    /// After that the way leads back: the player doesn't want to, or the server doesn't grant it.
    /// </summary>
    const int MostPresses = 3;

    /// <summary>The first control on the terrace, for steps that lead there.</summary>
    const int Terrace = 2;

    // ---- What is known of the way from one frame to the next

    /// <summary>The control that comes next, by its number; behind the last one the step is over.</summary>
    int place;

    /// <summary>Whether the deed is done or given up, and only the controls behind it count.</summary>
    bool leadsBack;

    /// <summary>How often the player has pressed each control when it was next.</summary>
    readonly int[] presses = new int[step.Controls.Length];

    /// <summary>For how many seconds the next control hasn't been there to be pressed.</summary>
    float waited;

    // ---- What can be pressed in this frame

    /// <summary>The next control, and the one of the deed, which counts whatever comes next.</summary>
    Button? next, deed;

    /// <summary>
    /// Where the hand points: at the next control, or at the way out of a window in which the player is lost.
    /// None while something else lies over it.
    /// </summary>
    public Button? Target { get; private set; }

    public bool IsOver => place == step.Controls.Length;

    /// <summary>
    /// Looks anew, each frame, where the player is. Each step goes by what those before it have found: first whether the way still
    /// leads to the deed, then which control comes next, and last where it is.
    /// </summary>
    public void Follow()
    {
        // Whoever has done it in another way is only shown the way back.
        if (!leadsBack && !step.IsPossible)
            NoteDeed();
        deed = leadsBack ? null : Find(step.Deed);
        // What the player is here for comes next as soon as it can be pressed:
        // behind a tab that is open already, or late from a slow server.
        if (deed != null)
            place = step.Deed;
        if (!leadsBack && presses[place] == MostPresses && Find(place) != null)
            TurnBack();

        next = Target = Find(place);
        waited = next == null ? waited + Scene.Current.Time.Delta : 0;
        // What is found now is next from the following frame on.
        if (waited > Patience)
            SeekAnew();
        if (waited > TimeToGetLost && HitSceenEffect.FindWindow() is IL_UIBase and not ViewMainInterface and var window
            && window.WayOut is { } exit && !IsCovered(exit.RectTransform))
        {
            Target = exit;
        }
    }

    /// <summary>Hears what the player presses.</summary>
    public void Note(Button pressed)
    {
        if (IsOver)
            return;
        // Whoever is ahead of the hand needn't do it again.
        if (pressed == deed)
            NoteDeed();
        else if (pressed == next)
            GoOn();
    }

    public bool LeadsThrough(Component window) =>
        step.Controls.Any(control => control.StartsWith($"{window.Name}/", StringComparison.Ordinal));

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

    static Button? FirstBelow(SceneObject? list, string name = "") =>
        list?.GetComponentsBelow<Button>().Find(button => IsOpen(button) && (name == "" || button.Name == name));

    /// <summary>
    /// The plus that takes one of the free cards.
    /// Slots for tools come first, then those for functions; a pattern stands before them.
    /// </summary>
    static Button? SlotIn(SceneObject? list) => SkillCardManager.GetFreeCards()
        .Select(card => SkillCardManager.RowOf(card)!.type)
        .Where(type => type < list?.Transform.ChildCount)
        .Select(type => FirstBelow(list!.Transform.GetChild(type).SceneObject, "Add"))
        .OfType<Button>().FirstOrDefault();

    /// <summary>Brings the companion into view, who stands far behind those who are here already.</summary>
    static Button? CellOfCompanion()
    {
        if (GuideStep.FindCompanion() is not { } companion
            || Scene.Current.Find(GuideStep.CompanionList)?.GetComponent<UIScrollControl>() is not { } list)
        {
            return null;
        }
        var place = RoleKit.Everybody.ToList().IndexOf(companion);
        if (list.CellOf(place) is not { } cell || IsCovered((RectTransform)cell.Transform))
            list.MoveToIndex(place);
        return list.CellOf(place)?.GetComponent<Button>();
    }

    Button? Find(int control) => FindButton(step.Controls[control]);

    /// <summary>
    /// Takes the nearest control that can be seen, ahead first.
    /// Those that lead out come last before the deed; on the way back no others count.
    /// </summary>
    void SeekAnew()
    {
        if (leadsBack && Find(0) != null)
        {
            place = step.Controls.Length;
            return;
        }
        var others = Enumerable.Range(place + 1, step.Controls.Length - place - 1).Concat(Enumerable.Range(0, place).Reverse())
            .Where(other => !leadsBack || other > step.Deed).OrderBy(other => other > step.Deed);
        if (others.Select(other => (int?)other).FirstOrDefault(other => Find(other!.Value) != null) is { } found)
            (place, waited) = (found, 0);
    }

    void NoteDeed()
    {
        TurnBack();
        onDeed();
    }

    void TurnBack() => (leadsBack, place) = (true, Math.Max(place, step.Deed + 1));

    /// <summary>The player has pressed the next control. Whoever goes out before the deed is led in again.</summary>
    void GoOn()
    {
        presses[place]++;
        place = leadsBack || place <= step.Deed ? place + 1 : 0;
        if (place == Terrace && step.Arrival > 0 && presses[Terrace - 1] == 1)
            onArrival();
    }
}
