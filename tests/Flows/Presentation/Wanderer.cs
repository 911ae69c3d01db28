/*
 * Plays at random with a seeded generator and writes faults to the error stream instead of
 * stopping at them. Play sets up a rich account and then, press by press, picks a rare event or
 * calls PressSomething, which chooses among the controls that can be hit. Each action goes through
 * Do, which keeps the latest steps for Tell to print with a fault. The counts in pressed steer the
 * choice towards what has been pressed least and give the summary at the end.
 */
using System.Numerics;
using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// Presses whatever there is, mostly what it has pressed least, for as many presses as its name says:
/// "wanderer-7-2000" is the seventh such player.
/// Nobody waits for it: it is let loose before something is released, and tells what it did before each fault.
/// </summary>
public sealed class Wanderer(string way) : Flow
{
    const string Guest = "銀杏茶客";
    const int Remembered = 8;
    const int Patience = 40;
    const string Everywhere = "Root/2DRoot/LV1";

    static readonly string[] words =
    [
        "1", "銀杏", "<size=99>杏</size>", "{0}", "99999999999999999999",
        "茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶茶",
    ];

    /// <summary>The buttons that end the game, or log out.</summary>
    static readonly string[] exits = ["Quit", "QuitDisable"];

    /// <summary>
    /// The first number is the seed: the same one gives the same random numbers, though the choice
    /// also depends on what is on the screen.
    /// </summary>
    readonly Random random = new(int.Parse(way.Split('-')[0]));
    /// <summary>
    /// "7-2000" gives seed 7 and 2000 presses; "7" alone gives 500.
    /// </summary>
    readonly int presses = way.Split('-') is [_, var count] ? int.Parse(count) : 500;
    /// <summary>
    /// Counts presses by NameOf, which drops digits, so cell_1 and cell_12 share one count.
    /// </summary>
    readonly Dictionary<string, int> pressed = [];
    readonly Queue<string> steps = [];

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        Main.Host = new PracticeHost();
        await player.StartGame();
        var hall = player.Server.Hall;
        // Goes to the hall before the login, so that the player starts with the means to buy and
        // enter things.
        hall.Post(() => Enrich(hall.Accounts.FindByAccount(Guest)!.Record));
        await player.LogIn(Guest);

        Log.Written += Tell;
        for (var press = 0; press < presses; press++)
        {
            // Of 100 draws, 0 to 4 press escape, 5 breaks the line, 6 moves the clock by 0 to 29
            // hours and 7 takes a seat. Without the lobby in sight, 7 falls through to an ordinary
            // press like the rest.
            var choice = random.Next(100);
            if (choice < 5)
                await Do("Esc", () => player.Press(new(Key.Escape)));
            else if (choice < 6)
                await Do("the line breaks", player.CutLine);
            else if (choice < 7)
                await Do("hours pass", () => PassHours(random.Next(30)));
            else if (choice < 8 && player.Sees("UIMainInterface(Clone)"))
                await Do("sits down to play", () => player.TakeSeat());
            else
                await PressSomething(player);
            // Draws below 20 wait 3 seconds, so the rare events and some ordinary presses get time
            // to play out, while the others follow quickly.
            await player.Wait(choice < 20 ? 3 : .3f);
        }
        Log.Written -= Tell;

        // Takes the first part ending in "(Clone)" from each path, which names the window the
        // control was in.
        var windows = pressed.Keys.SelectMany(path => path.Split('/').Where(part => part.EndsWith("(Clone)")).Take(1)).Distinct().Order();
        Console.Error.WriteLine($"{pressed.Count} things pressed, in {string.Join(' ', windows)}");
    }

    static Task PassHours(int hours)
    {
        ((SteppedClock)Application.Clock).Advance(TimeSpan.FromHours(hours));
        return Task.CompletedTask;
    }

    static void Enrich(PlayerMessage.MsgPlayer record)
    {
        record.Lv = 21;
        record.Jewel = 50_000;
        record.Money = 20_000_000;
        record.PetCoin = 50_000;
        record.TotalTrophyNum = 1286;
    }

    async Task PressSomething(Player player)
    {
        Control[] controls;
        // Looks again each round, as windows may still be opening. From the seventh round on it
        // also swipes, and after 40 empty rounds it fails with the latest steps.
        for (var wait = 0; (controls = Controls()).Length == 0; wait++)
        {
            Expect(wait < Patience, $"there is something to press; done last:\n{string.Join('\n', steps)}");
            await player.Wait(1);
            // Some things open when one taps or wipes anywhere.
            if (wait > 5 && player.CanClick(Everywhere))
                await Do("a swipe", () => player.Drag(Everywhere, new(400, 0)));
        }
        // The random part lies between 0 and 2, so a control never pressed beats one pressed twice
        // or more, but may lose to one pressed once.
        var next = controls.MinBy(control => pressed.GetValueOrDefault(NameOf(control)) + 2 * random.NextSingle())!;
        // Counted before the press, which may destroy the control and its path.
        pressed[NameOf(next)] = pressed.GetValueOrDefault(NameOf(next)) + 1;
        await Do(next.SceneObject.Path, () => Press(PlaceOf(next)));
        if (next is InputField)
            await Do("typed", () => player.Type(words[random.Next(words.Length)]));

        // The place is worked out once, so the release lands where the press did even if the
        // control has moved.
        async Task Press(Vector2 place)
        {
            Scene.Current.Input.Press(place);
            await player.Wait(.1f);
            Scene.Current.Input.Release(place);
            await Task.Yield();
        }
    }

    /// <summary>Several windows may have one name, so that paths don't tell which one lies on top.</summary>
    static Control[] Controls() =>
    [
        .. Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<Control>())
            .Where(control => control.IsUsable && !exits.Contains(control.Name)
                && Scene.Current.Input.HitTest(PlaceOf(control))?.Transform.IsBelow(control.Transform) == true),
    ];

    /// <summary>
    /// The middle of the control in screen coordinates, used both for the hit test and for the
    /// press, so what was tested is what gets pressed.
    /// </summary>
    static Vector2 PlaceOf(Control control) =>
        Scene.Current.Screen.FromWorld(control.RectTransform.ToWorld(new(control.RectTransform.Rect.Center, 0)));

    /// <summary>The rows of a list count as one.</summary>
    static string NameOf(Control control) => string.Concat(control.SceneObject.Path.Where(letter => !char.IsDigit(letter)));

    /// <summary>
    /// Notes the step before running it, so that a fault during the step lists it last; beyond
    /// eight, the oldest is dropped.
    /// </summary>
    Task Do(string what, Func<Task> step)
    {
        steps.Enqueue(what);
        if (steps.Count > Remembered)
            steps.Dequeue();
        return step();
    }

    /// <summary>
    /// Plain logs and warnings are passed over; any other kind counts as a fault, and the run goes
    /// on.
    /// </summary>
    void Tell(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Log or LogKind.Warning))
            Console.Error.WriteLine($"FAULT {entry.Message}\n  after {string.Join("\n        ", steps)}");
    }
}
