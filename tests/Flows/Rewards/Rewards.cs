/*
 * Shows the reward window in its three forms and closes it in different ways: one thing, thirty
 * things, and ten things with a button to draw again. The counter draws is raised only by the
 * callback of that button, so it tells a new draw from a mere taking. Each round waits until the
 * window is gone before the next one opens.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Gets one thing, then many, then ten from a draw, and takes them in every way that there is.</summary>
public sealed class Rewards : Flow
{
    const string Window = "UIAddItem(Clone)";
    const string TakeAll = $"{Window}/Panel/Close";
    const string DrawAgain = $"{Window}/Panel/FuncBtns/OnceAgain";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        PWTool.ShowAwards("""{"type":1,"num":5000}""");
        // The window must not set the lobby aside, or nothing would be drawn behind it.
        await player.Until(() => Scene.Current.Find("UIMainInterface(Clone)") is { IsSetAside: false },
            "the lobby stays in view behind what has been got");
        await player.Wait(1);
        await player.Click(TakeAll);
        await player.Until(() => !player.Sees(Window), "a single thing is taken with one click");

        PWTool.ShowAwards([.. Things(), .. Things(), .. Things()]);
        // Half a second in, the thirty things are still appearing, so the first click only shows
        // the rest and the second one closes.
        await player.Wait(.5f);
        await player.Click(TakeAll);
        await player.Wait(.2f);
        await player.Click(TakeAll);
        await player.Until(() => !player.Sees(Window), "a click in the midst of many shows the others, a second one takes them");

        var draws = 0;
        PWTool.ShowAwards(Things(), () => draws++);
        await player.Click(DrawAgain);
        await player.Until(() => !player.Sees(Window) && draws == 1, "the window makes way for the next ten draws");
        PWTool.ShowAwards(Things(), () => draws++);
        await player.Until(() => player.CanClick(TakeAll), "things begin to come");
        // The second click falls on the same place after all things have been shown; it must take
        // them and not hit the button for another draw.
        await player.ClickTwice(TakeAll, pause: .6f);
        await player.Until(() => !player.Sees(Window), "two clicks at one place show the others and take them");
        // Still 1 from the first round: closing by clicks has not run the callback.
        Expect(draws == 1, "nobody draws again who only takes things");
        PWTool.ShowAwards(Things(), () => draws++);
        await player.Until(() => player.CanClick(DrawAgain), "all ten are there");
        await player.Wait(1);
    }

    /// <summary>
    /// Ten things of several types, as many as a draw gives; the first test of many joins three
    /// such lists.
    /// </summary>
    static IEnumerable<GameItemData?> Things() => ItemKit.TranslateItemsData("""
        [
            {"type":4,"id":10314,"num":1}, {"type":4,"id":10301,"num":12}, {"type":4,"id":11012,"num":10}, {"type":4,"id":10406,"num":5}, {"type":4,"id":10201,"num":20},
            {"type":5,"id":13,"num":1,"day":7}, {"type":2,"num":60}, {"type":6,"id":304,"num":1,"lv":2}, {"type":23,"id":1,"num":1,"lv":1}, {"type":4,"id":10007,"num":1}
        ]
        """);
}
