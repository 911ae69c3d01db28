/*
 * Checks when components get their hooks and how scene objects are destroyed, broadcast to, cloned
 * and found. A Diary adds a line to a shared list for its hooks, the tests step frames by hand,
 * and Told hands over the lines gathered so far and empties the list. An expected array therefore
 * covers only what happened since the last call of Told, in order.
 */
using System.Numerics;

namespace Ginkgo.Tests;

public class LifeTests : SceneTest
{
    /// <summary>Writes down its moments.</summary>
    class Diary : Component
    {
        /// <summary>
        /// One list per thread keeps tests on other threads out of it. On a thread that has set
        /// none it is null, and Write would throw there.
        /// </summary>
        [ThreadStatic] public static List<string>? Lines;

        public string Title { get; set; } = "";
        public Diary? Friend { get; set; }

        /// <summary>
        /// Falls back to the object's name while Title is empty, so a line also tells whether the
        /// hook ran before or after the title was set.
        /// </summary>
        protected virtual void Write(string moment) => Lines!.Add($"{(Title == "" ? Name : Title)} {moment}");

        protected override void Created() => Write("created");
        protected override void Shown() => Write("shown");
        protected override void Started() => Write("started");
        protected override void Hidden() => Write("hidden");
        protected override void Destroyed() => Write("destroyed");
    }

    sealed class Opener : Diary
    {
        /// <summary>
        /// Switching itself off leaves the second frame silent; otherwise another window would open
        /// in it. The title is set only after AddComponent has returned.
        /// </summary>
        protected override void EachFrame()
        {
            Write("frame");
            Enabled = false;
            var window = new SceneObject("window", Transform);
            window.AddComponent<Diary>().Title = "titled";
        }
    }

    sealed class Clumsy : Diary
    {
        /// <summary>
        /// Doesn't call the base, so no "clumsy started" is ever written.
        /// </summary>
        protected override void Started() => throw new InvalidOperationException("clumsy");
    }

    /// <summary>
    /// xUnit makes a new instance for each test, so each begins with an empty list. Both names
    /// refer to the same list.
    /// </summary>
    readonly List<string> lines = Diary.Lines = [];

    string[] Told()
    {
        // Copied first, because clearing empties the very list that the diaries go on writing to.
        var told = lines.ToArray();
        lines.Clear();
        return told;
    }

    [Fact]
    public void A_window_that_a_hook_opens_starts_within_the_frame_and_after_its_fields_are_set()
    {
        new SceneObject("opener").AddComponent<Opener>();
        Frames(1);
        // Created and shown come from within AddComponent and still bear the name "window";
        // started comes later in the same frame and already bears the title.
        Assert.Equal(
            ["opener created", "opener shown", "opener started", "opener frame", "window created", "window shown", "titled started"],
            Told());

        Frames(1);
        Assert.Empty(Told());
    }

    [Fact]
    public void What_is_switched_off_before_it_has_started_starts_when_it_is_first_seen()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform);
        child.AddComponent<Diary>();
        // Comes before the first frame, so the child has been shown but not started, and two
        // frames pass without a start.
        parent.IsActive = false;
        Frames(2);
        Assert.Equal(["child created", "child shown", "child hidden"], Told());

        parent.IsActive = true;
        Frames(1);
        Assert.Equal(["child shown", "child started"], Told());
    }

    [Fact]
    public void A_destroyed_object_leaves_the_tree_at_once_and_ends_with_the_frame()
    {
        var parent = new SceneObject("parent");
        var diary = new SceneObject("child", parent.Transform).AddComponent<Diary>();
        Frames(1);
        // Drops the lines of birth, so that only those of the end remain to be compared.
        Told();

        diary.SceneObject.Destroy();
        // The object counts as dead and can't be found right after Destroy, but its hooks wait for
        // the next frame.
        Assert.False(diary.IsAlive());
        Assert.Null(parent.Find("child"));
        Assert.Empty(Told());
        Frames(1);
        Assert.Equal(["child hidden", "child destroyed"], Told());
    }

    [Fact]
    public void A_broadcast_reaches_hidden_ones_and_passes_over_those_that_die_meanwhile()
    {
        var parent = new SceneObject("parent");
        var killer = new SceneObject("killer", parent.Transform).AddComponent<Diary>();
        var victim = new SceneObject("victim", parent.Transform).AddComponent<Diary>();
        new SceneObject("hidden", parent.Transform).AddComponent<Diary>().SceneObject.IsActive = false;

        var called = new List<string>();
        parent.Broadcast<Diary>(d =>
        {
            called.Add(d.Name);
            if (d == killer)
                victim.SceneObject.Destroy();
            // Thrown for the killer too, after it has destroyed the victim: the broadcast must
            // survive the exception and still skip the victim.
            throw new InvalidOperationException("logged, and the next one is called");
        });
        Assert.Equal(["killer", "hidden"], called);
    }

    [Fact]
    public void A_hook_that_fails_keeps_nobody_else_from_living()
    {
        new SceneObject("clumsy").AddComponent<Clumsy>();
        new SceneObject("other").AddComponent<Diary>();
        Frames(1);
        Assert.Contains("other started", Told());
    }

    [Fact]
    public void A_clone_has_the_values_of_its_source_and_points_into_itself()
    {
        var template = SceneObject.MakeAsleep("Row", null, hasRect: true);
        var inner = SceneObject.MakeAsleep("Inner", template.Transform, hasRect: true);
        var outer = (Diary)template.AddComponent(typeof(Diary));
        outer.Title = "row";
        outer.Friend = (Diary)inner.AddComponent(typeof(Diary));
        ((RectTransform)inner.Transform).AnchoredPosition = new(3, 4);
        Frames(1);
        // Sleeping objects get no hooks even when a frame passes, and the scene doesn't find them.
        Assert.Empty(Told());
        Assert.Null(Scene.Current.Find("Row"));

        var clone = template.Clone();
        Assert.Equal("Row(Clone)", clone.Name);
        var copy = clone.GetComponent<Diary>()!;
        Assert.Equal("row", copy.Title);
        // The source's Friend is its own Inner; the copy must refer to the clone's Inner instead.
        Assert.Same(clone.Find("Inner")!.GetComponent<Diary>(), copy.Friend);
        Assert.Equal(new Vector2(3, 4), ((RectTransform)clone.Find("Inner")!.Transform).AnchoredPosition);
        // Both objects are created before either is shown, the parent first.
        Assert.Equal(["row created", "Inner created", "row shown", "Inner shown"], Told());
    }

    [Fact]
    public void Nothing_comes_to_life_on_a_thread_whose_scene_nobody_draws()
    {
        Exception? failure = null;
        var template = SceneObject.MakeAsleep("Row");
        var worker = new Thread(() =>
        {
            SceneObject.MakeAsleep("Inner", template.Transform);
            // Caught here because an exception that leaves a thread would end the process. Making
            // the sleeping child on this thread succeeds; only the clone, which would wake, is
            // refused.
            failure = Record.Exception(() => template.Clone());
        });
        worker.Start();
        worker.Join();
        Assert.Contains("Row(Clone)", Assert.IsType<InvalidOperationException>(failure).Message);
        Assert.NotNull(template.Clone().Find("Inner"));
    }

    [Fact]
    public void Paths_find_hidden_nodes_in_child_order_and_names_may_hold_a_slash()
    {
        var root = new SceneObject("root");
        var first = new SceneObject("a", root.Transform) { IsActive = false };
        var second = new SceneObject("a", root.Transform);
        var deep = new SceneObject("b", second.Transform);
        var odd = new SceneObject("12/5", root.Transform);

        Assert.Same(root, root.Find(""));
        Assert.Same(first, root.Find("a"));
        // The first "a" has no "b", so the search must go on to the second "a".
        Assert.Same(deep, root.Find("a/b"));
        Assert.Same(odd, root.Find("12/5"));
        // Unlike the search from a node, the one from the scene passes over the hidden first "a".
        Assert.Same(second, Scene.Current.Find("a"));
        Assert.Same(deep, Scene.Current.Find("a/b"));
        Assert.Null(root.Find("a/c"));
    }
}
