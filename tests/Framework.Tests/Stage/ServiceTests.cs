/*
 * Runs the framework's services against a live engine without a window: layers, views, handles of
 * engine objects, tweens, audio and pointer input. Every test goes through RunningProgram, which
 * steps frames on a thread of its own and moves the clock by a thirtieth of a second per frame;
 * most use Run here, which also starts the container and registers Store as a source of assets.
 * Times are therefore measured by Application.Clock or counted in frames. Input is fed straight
 * into the current scene, and the results are read from its objects.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.DependencyInjection;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.Audio;
using Quorvel.Stage.Core.Tweens;
using Quorvel.Stage.Core.UIComponent;
using Quorvel.Stage.Core.Views;

namespace Framework.Tests.Stage;

/// <summary>
/// The collection keeps these tests from running beside others of the same collection. They share
/// static state, such as Application.Clock and the current scene.
/// </summary>
[Collection(nameof(RunningProgram))]
public class ServiceTests
{
    /// <summary>Serves an object of 400 x 300 under the name "window", and nothing else.</summary>
    sealed class Store : IAssetStoreManager
    {
        /// <summary>
        /// Static because Run creates the store itself and a test has no reference to it. Whoever
        /// sets it has to reset it, as it outlives the program.
        /// </summary>
        public static bool IsBroken;

        public void Load() { }

        public async Task<SmartObject[]> GetAssetsAsync(string name)
        {
            // Makes the load really asynchronous, so the callers are suspended halfway through
            // building a view.
            await Task.Yield();
            if (name != "window" || IsBroken)
                throw new FileNotFoundException();
            // Every call builds a new object, so views that are open together don't share one.
            var source = SceneObject.MakeAsleep("Window", hasRect: true);
            source.AddComponent<Image>();
            ((RectTransform)source.Transform).SizeDelta = new(400, 300);
            return [source.ToSmart()!];
        }
    }

    /// <summary>
    /// The scan in Run finds this by the beginning of its name; a generic type's name is
    /// "Controller`1", hence StartsWith and not equality.
    /// </summary>
    sealed class Controller<T>(T view) : ViewController<T>(view) where T : IView;

    static void Run(Func<Container, Task> work) => RunningProgram.Run(async () =>
    {
        // Disposed when the work has ended, also when it failed, while the frame loop is still
        // there.
        using var services = FrameworkServices.Start(builder => builder.ScanAssembly(type => type.Name.StartsWith("Controller")));
        services.Resolve<AssetManager>()!.AddAssetStoreManager(new Store());
        await work(services);
    });

    static RectTransform Viewport => (RectTransform)Scene.Current.Find("Canvas/Viewport")!.Transform;

    /// <summary>
    /// Destroyed layers are left out, as they may still be among the children. The order is that of
    /// the children, which is what the tests on layers check.
    /// </summary>
    static string[] LayerNames => [.. Viewport.Children.ToArray().Where(layer => !layer.IsDestroyed).Select(layer => layer.Name)];

    [Fact]
    public void The_viewport_is_as_high_as_the_design_and_fits_the_window() => Run(_ =>
    {
        // The height stays 2160 and the width follows the window within limits. 2400 x 1080 at a
        // scale of .5 would be 4800 wide, but is held at 4695.652. 1080 x 1920 is too narrow, so
        // the width stays at 2880 and the scale drops to 1080 / 2880 = .375.
        foreach (var (screen, scale, size) in new (Vector2, float, Vector2)[]
                 {
                     (new(1920, 1080), .5f, new(3840, 2160)), (new(2400, 1080), .5f, new(4695.652f, 2160)),
                     (new(1024, 768), .355556f, new(2880, 2160)), (new(1080, 1920), .375f, new(2880, 2160)),
                 })
        {
            Scene.Current.Screen.Resize(screen);
            Assert.Equal(scale, Viewport.LocalScale.X, 5);
            Assert.True(Vector2.Distance(size, Viewport.Size) < .01f, $"{Viewport.Size}");
        }
        // A new design height counts at once, without the window being resized.
        ServiceLocator.Context!.Resolve<LayerManager>()!.ScreenReferenceResolution = new(1280, 960);
        Assert.Equal(960, Viewport.Size.Y, 3);
        return Task.CompletedTask;
    });

    [Fact]
    public void Layers_lie_in_the_order_of_their_numbers() => Run(async services =>
    {
        var manager = services.Resolve<LayerManager>()!;
        async Task<Layer> Create()
        {
            // Loading the view creates its layer but doesn't return it, so it is picked from the
            // end of the manager's list.
            var view = services.Resolve<DefaultView>()!;
            await view.Load();
            return (Layer)manager.Layers.Last();
        }
        var first = await Create();
        var second = await Create();
        var third = await Create();
        Assert.Equal(["[10] #1-DefaultView", "[20] #2-DefaultView", "[30] #3-DefaultView"], LayerNames);
        // New layers are ten apart, which leaves room between them: above 10 becomes 11, still
        // below 20.
        third.SetAbove(first);
        Assert.Equal(["[10] #1-DefaultView", "[11] #3-DefaultView", "[20] #2-DefaultView"], LayerNames);
        first.SetTop();
        // There is no number above int.MaxValue, so the second layer shares it and comes after the
        // first among the children. TopLayerIndex passes over such layers and gives 11, the index
        // of the third.
        second.SetAbove(first);
        Assert.Equal((int.MaxValue, 11, "[2147483647] #1-DefaultView"), (second.Index, manager.TopLayerIndex, LayerNames[1]));
        third.SetBelow();
        Assert.Equal(10, third.Index);
        await manager.Destroy(third);

        // However many there were, a new one is an ordinary one.
        for (var id = 4; id < 1002; id++)
            await manager.Destroy(await Create());
        // The first new layer still lives when the second is made, so they get 10 and 20. Neither
        // the 998 destroyed ones nor the two at int.MaxValue push the numbers up.
        int[] last = [(await Create()).Index, (await Create()).Index];
        Assert.Equal([10, 20], last);
    });

    [Fact]
    public void A_pop_up_fades_in_grows_and_tells_of_a_click_beside_it() => Run(async services =>
    {
        // Hands "window" to the constructor parameter viewPath, the one name that Store serves.
        var view = services.Resolve<PopupView>(new NamedArgument("window", "viewPath"))!;
        var clicks = 0;
        view.OverlayClicked.AddHandler(() => { clicks++; });
        var controller = services.Resolve<Controller<PopupView>>(view)!;
        // Two loads at the same time must end in one build, and so in one layer.
        await Task.WhenAll(controller.Load(), controller.Load());
        Assert.Single(LayerNames);

        var begin = Application.Clock.GetTimestamp();
        await controller.Show();
        // Showing takes 600 ms by the program's clock; the limit of 599 leaves room for rounding.
        Assert.True(Application.Clock.GetElapsedTime(begin).TotalMilliseconds > 599);
        var overlay = view.Context.Object;
        Assert.Equal((.4f, Vector3.One), (overlay.Find<Image>("BGClick")!.Color.A, overlay.Transform.GetChild(1).LocalScale));

        void Click(Vector2 place)
        {
            Scene.Current.Input.Press(place);
            Scene.Current.Input.Release(place);
        }
        // The middle is covered by the 400 x 300 window and doesn't count as beside it. Of the two
        // clicks in the corner only the first is told, since the overlay then takes no clicks for
        // a while.
        Click(Scene.Current.Screen.Size / 2);
        Click(new(5, 5));
        Click(new(5, 5));
        Assert.Equal(1, clicks);
        // Should the button never come back, the time limit in RunningProgram.Run ends the test.
        while (!overlay.Find<Button>("BGClick")!.Interactable)
            await Frames(1);
        Click(new(5, 5));
        Assert.Equal(2, clicks);

        await controller.Hide();
        Assert.False(overlay.IsShown);
    });

    /// <summary>So many frames, thirty of which are a second.</summary>
    static async Task Frames(int count)
    {
        // Relies on the main thread resuming a yielded method in the next frame. On a pool thread
        // the loop would be through without any time passing.
        for (var i = 0; i < count; i++)
            await Task.Yield();
    }

    [Fact]
    public void A_build_that_fails_leaves_nothing_behind() => Run(async services =>
    {
        var view = services.Resolve<PopupView>(new NamedArgument("window", "viewPath"))!;
        Store.IsBroken = true;
        await Assert.ThrowsAsync<FileNotFoundException>(view.Load);
        Store.IsBroken = false;
        // The manager's list and the scene are checked separately, as a layer could be left in
        // just one of them.
        Assert.Empty(services.Resolve<LayerManager>()!.Layers);
        Assert.Empty(LayerNames);
        // The failure mustn't be remembered: the same view can be loaded again.
        await view.Load();
        Assert.Single(LayerNames);
    });

    [Fact]
    public void Each_engine_object_has_one_handle_as_long_as_it_lives() => Run(async services =>
    {
        var manager = services.Resolve<SmartObjectManager>()!;
        var named = services.Resolve<SmartSceneObject.FactoryByName>()!("Node");
        // Two workers ask at the same moment for the handle of one object and must get the same
        // one.
        var handles = await Task.WhenAll(Task.Run(() => named.Object.ToSmart()), Task.Run(() => named.Object.ToSmart()));
        Assert.Same(handles[0], handles[1]);
        Assert.Equal(named, handles[0]);
        var image = await Task.Run(() => named.GetOrAddSmartComponent<SmartImage>());
        Assert.Same(image, named.GetOrAddSmartComponent<SmartImage>());
        Assert.Same(image, named.Transform.GetSmartComponent<SmartImage>());
        // Asking for a component that isn't there must not add it, unlike GetOrAdd.
        Assert.False(named.Transform.TryGetSmartComponent<SmartSlider>(out _));
        await Task.Run(() => image.Color = Color.Black);
        // The exception reaches the caller during the call itself; otherwise Assert.Throws
        // wouldn't see it.
        Assert.Throws<IOException>(() => { image.Async(_ => throw new IOException()); });
        var mesh = named.GetOrAddSmartComponent<SmartMeshRenderer>();
        mesh.SharedMaterials = null;
        Assert.Empty(mesh.SharedMaterials);
        Assert.Equal(Color.Black, image.Object.Color);
        // A light gets the general handle, typed by its engine class.
        Assert.IsType<SmartObject<Light>>(named.AddComponent<Light>().ToSmart<SmartObject>());
        named.Destroy();
        Assert.Null(named.Object.ToSmart());
        // A handle whose object is gone answers with false and 0 and doesn't throw.
        Assert.Equal((false, false, 0), (named.IsExist, named.TryFind("Child", out _), named.GetHashCode()));

        // The first twenty rounds create whatever is created once and kept, so that the count
        // taken next is a fair start. After 200 more, a handle kept per round would show as 200,
        // well over the 5 allowed.
        await OpenAndDestroy(20);
        var before = await Count();
        await OpenAndDestroy(200);
        Assert.InRange(await Count(), 0, before + 5);

        async Task OpenAndDestroy(int count)
        {
            var layers = services.Resolve<LayerManager>()!;
            for (var i = 0; i < count; i++)
            {
                var view = services.Resolve<TemplateView>("window".AsParameter("resource"))!;
                await view.Load();
                await view.Show();
                await layers.Destroy(layers.Layers.Last());
            }
        }

        async Task<int> Count()
        {
            await Frames(3);
            // The first collection finds what is unreachable, the finalizers then run, and the
            // second collection takes what they released.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect();
            return manager.List.Count;
        }
    });

    /// <summary>Here texts of other kinds are kinds of the plain one; their handles aren't.</summary>
    [Fact]
    public void A_kind_of_handle_finds_only_what_it_stands_for() => Run(services =>
    {
        var node = services.Resolve<SmartSceneObject.FactoryByName>()!("Node");
        node.AddComponent<TextMesh>();
        // The node has a text of another kind only, so a handle for plain text must not be given
        // for it.
        Assert.False(node.TryGetSmartComponent<SmartText>(out _) || node.Transform.TryGetSmartComponent<SmartText>(out _));
        var text = node.AddSmartComponent<SmartText>();
        var child = new SceneObject("Child", node.Object.Transform).AddComponent<EffectText>().ToSmart<SmartText>();
        Assert.Equal([text, child!], node.GetComponentsInChildren<SmartText>());
        // The other kind was added first and has to be passed over.
        Assert.Same(text, node.GetSmartComponent<SmartText>());
        Assert.Same(text, node.Transform.GetSmartComponent<SmartText>());
        return Task.CompletedTask;
    });

    [Fact]
    public void Movements_end_at_their_end_even_without_their_target() => Run(async services =>
    {
        var node = services.Resolve<SmartSceneObject.FactoryByName>()!("Node");
        var heights = new List<float>();
        var config = new TweenConfig { Updated = () => heights.Add(node.Transform.Position.Y) };
        await node.Transform.Jump(new(4, 1, 0), jumpPower: 2, numJumps: 2, duration: 1000, config);
        Assert.Equal(new(4, 1, 0), node.Transform.Position);
        // The second jump starts when part of the climb to 1 is done, so its peak lies above the
        // jump's own 2 but can't exceed 2 + 1 = 3.
        Assert.InRange(heights.Max(), 2.5f, 3);

        using var cancelled = new CancellationTokenSource();
        var stopped = node.Transform.TweenMove(default, 1000, token: cancelled.Token);
        await Frames(9);
        cancelled.Cancel();
        // Cancelling ends the movement without an exception and leaves the node where it is. Nine
        // frames are .3 s of the way from 4 to 0, so X is about 4 - 1.2 = 2.8; one frame more or
        // less is .13.
        await stopped;
        Assert.Equal(2.8f, node.Transform.Position.X, .2f);

        // Their difference and the first don't quite make the second.
        var alpha = 2.8f;
        await TweenEx.Tween(alpha, .1f, 100, now => alpha = now);
        Assert.Equal(.1f, alpha);

        var task = node.Transform.TweenScale(3, 300);
        node.Destroy();
        // The limit is in real time, so a movement that never ends fails here.
        await task.WaitAsync(TimeSpan.FromMinutes(1));
        // An exception from the step's own code ends the tween and reaches whoever awaits it.
        await Assert.ThrowsAsync<IOException>(() => TweenEx.Tween(300, share => _ = share > .5f ? throw new IOException() : 0));
    });

    [Fact]
    public void Sounds_overlap_music_gives_way_and_a_switch_is_remembered()
    {
        // One second of silence, as the wait for a sound below confirms.
        var clip = new AudioClip("Bell", ClipFormat.Write(new(IsOpus: false, ClipFormat.Rate, 0, 1), new short[ClipFormat.Rate * 2]));
        Run(async services =>
        {
            var audio = services.Resolve<AudioManager>()!;
            var sounds = Enumerable.Range(0, 6).Select(_ => audio.Play(clip.ToSmart()!, ChannelType.Effect)).ToArray();
            // Effects overlap, so six plays give six different sounds, whereas music played again
            // gives the one already there.
            Assert.Equal(6, sounds.Distinct().Count());
            var music = audio.Play(clip.ToSmart()!, ChannelType.Music);
            Assert.Same(music, audio.Play(clip.ToSmart()!, ChannelType.Music));

            var begin = Application.Clock.GetTimestamp();
            await sounds[5];
            Assert.True(Application.Clock.GetElapsedTime(begin).TotalSeconds > .95);
            // The clip's second is over and the music still plays, so it repeats.
            Assert.True(music.IsPlaying);

            var end = music.Wait();
            audio.Stop(ChannelType.Music);
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() => end);
            audio.SetVolume(ChannelType.Effect, isOpen: false);
        });

        // A second program with new services has to find the switch as the first one left it.
        Run(services =>
        {
            var audio = services.Resolve<AudioManager>()!;
            Assert.Equal((false, true), (audio.GetVolume(ChannelType.Effect), audio.GetVolume(ChannelType.Music)));
            Assert.Equal((0, 1), (audio.Channels[ChannelType.Effect].Volume, audio.Channels[ChannelType.Voice].Volume));
            // The setting outlives the program, so it is put back for whatever runs later.
            audio.SetVolume(ChannelType.Effect, isOpen: true);
            return Task.CompletedTask;
        });
    }

    [Fact]
    public void A_figure_in_a_picture_turns_and_grows_under_pointers() => Run(async _ =>
    {
        var frame = new SceneObject("Picture", Viewport, hasRect: true);
        ((RectTransform)frame.Transform).Fill();
        var image = frame.AddComponent<ObjectImage>();
        (image.EnableHorizontalRotation, image.EnableScaling) = (true, true);
        var cat = new SceneObject("Cat");
        image.Target = cat;
        Assert.Equal(Color.Clear, frame.GetComponentBelow<Camera>()!.ClearColor);
        await Task.Yield();

        var input = Scene.Current.Input;
        var middle = Scene.Current.Screen.Size / 2;
        input.Press(middle);
        // The first move only begins the drag. The second goes 10 to the right and turns the
        // figure by -10 degrees, which reads as 350.
        input.Move(middle + new Vector2(20, 0));
        input.Move(middle + new Vector2(30, 5));
        input.Release(middle + new Vector2(30, 5));
        Assert.Equal(350, cat.Transform.EulerAngles.Y, 2);

        input.Press(middle - new Vector2(50, 0), id: 1);
        input.Press(middle + new Vector2(50, 0), id: 2);
        input.Move(middle - new Vector2(51, 0) - new Vector2(20, 0), id: 1);
        input.Move(middle + new Vector2(51, 0) + new Vector2(20, 0), id: 2);
        // Taken when the fingers are 71 on either side of the middle, 142 apart. The next move
        // brings them to 71 + 213 = 284, twice as far, so the scale doubles.
        var before = cat.Transform.LocalScale.X;
        input.Move(middle + new Vector2(213, 0), id: 2);
        Assert.Equal(2 * before, cat.Transform.LocalScale.X, 1);

        image.IsStatic = true;
        Assert.True(cat.IsActive);
        image.Destroy();
        // The target belongs to the caller and survives the picture, while what the picture put
        // below its frame, such as the camera, goes.
        Assert.True(cat.IsAlive());
        Assert.Equal(0, frame.Transform.ChildCount);
    });

    [Fact]
    public void Long_and_double_presses_are_told_and_releases_are_felt() => Run(async _ =>
    {
        var told = new List<string>();
        SceneObject Place(string name, float x)
        {
            var place = new SceneObject(name, Viewport, hasRect: true);
            place.AddComponent<Image>();
            place.Transform.LocalPosition = new(x, 0, 0);
            return place;
        }
        var slow = Place("Long", -500).AddComponent<LongClickButton>();
        slow.OnLongButtonClick.Add(() => told.Add("long"));
        slow.OnLongStayClick.Add(() => told.Add("stay"));
        slow.OnClick.Add(() => told.Add("click"));
        var twice = Place("Double", 500).AddComponent<DoubleClikeButton>();
        twice.OnDoubleClick.Add(() => told.Add("double"));
        await Task.Yield();

        var input = Scene.Current.Input;
        var at = Scene.Current.Screen.FromWorld(slow.Transform.Position);
        input.Press(at);
        await Frames(30);
        input.Release(at);
        input.Press(at);
        await Frames(30);
        // Neither press of 30 frames is long enough for "long", and the first doesn't count
        // towards the second. With nine frames more, 1.3 s in all, the second press gets there.
        Assert.Equal(["stay", "click"], told);
        await Frames(9);
        Assert.Equal("long", told[^1]);
        input.Release(at);

        at = Scene.Current.Screen.FromWorld(twice.Transform.Position);
        // The presses are 9 and 15 frames apart, .3 s and .5 s, and only one pair of them may
        // count as double. The last wait just gives time for a late event.
        foreach (var wait in new[] { 9, 15, 3 })
        {
            input.Press(at);
            input.Release(at);
            await Frames(wait);
        }
        Assert.Equal(1, told.Count(word => word == "double"));
    });
}
