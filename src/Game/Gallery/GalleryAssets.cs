/*
 * Lets somebody browse the packed assets by tab and search, and try each one. Open starts the
 * framework, shows a background and the page, then adds this component. Started reads the manifest
 * into lists of names, one for each tab, and connects the controls. From then on a changed tab or
 * search runs ShowNames, and a click on a name goes through Show to a screen, a sprite sheet or a
 * sound. The foot of the page tells what was chosen and, by a timer, some running counts.
 */
using System.Numerics;
using Quorvel.Core.DependencyInjection;
using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.Asset.Models.Data;
using Quorvel.Stage.Core.Audio;
using Quorvel.Stage.Core.Logging;
using Quorvel.Stage.Core.Tweens;
using Quorvel.Stage.Core.UIComponent;
using Quorvel.Stage.Core.Views;

namespace Game;

/// <summary>
/// Every screen, picture and sound of the game by its name, and a cat. It finds them by the manifest and shows them by
/// the framework's services alone, as any other program would that is built on these.
/// </summary>
public sealed class GalleryAssets : Component
{
    /// <summary>
    /// ReadNames compares these with the manifest's bundle names letter by letter, so their
    /// spelling has to stay as it is there.
    /// </summary>
    const string ScreenArchive = "globle_template.swf", SoundArchive = "asset.swf";
    const float WidestWindow = .25f;
    const int CatLayer = 13;

    /// <summary>
    /// The keys are the names of the tabs, which also stand in the paths of their pages: renaming a
    /// tab means changing all three.
    /// </summary>
    readonly Dictionary<string, string[]> names = [];
    /// <summary>
    /// From an atlas to the names of its sprites.
    /// </summary>
    readonly Dictionary<string, string[]> spritesOf = [];
    readonly Container services = ServiceLocator.Context!;
    ManifestManager manifest = null!;
    AudioManager audio = null!;
    AudioController? playing;
    bool isAside;
    /// <summary>
    /// ShowState sets frames back to 0 with each call, while unloads keeps growing as long as the
    /// page lives.
    /// </summary>
    int frames, unloads;

    Tabs Tabs => SceneObject.Find<Tabs>("Panel/Tabs")!;

    /// <summary>
    /// One of these toggles has to be on, or First throws. They choose where the next sound plays;
    /// those ending in "On" switch a channel's volume.
    /// </summary>
    ChannelType Channel =>
        Enum.GetValues<ChannelType>().First(type => SceneObject.Find<Toggle>($"Panel/Pages/Sounds/Channels/{type}")!.IsOn);

    /// <summary>Opens the page by itself. It needs neither a server nor an account.</summary>
    public static async Task Open()
    {
        Scene.Current.ShowsSamples = true;
        Client.Prepare();
        ComponentType.Register(typeof(GalleryAssets).Assembly);
        ServiceLocator.Init();
        Logger.AddWriter(new ConsoleLogWriter(), LogLevel.Warn);
        var services = FrameworkServices.Start();
        var assets = services.Resolve<AssetManager>()!;
        assets.AddAssetStoreManager(services.Resolve<GeneralAssetStoreManager.Factory>()!(Folders.Packed));
        assets.LoadAssetStoreManager();
        (await Show("gallery/galleryground")).SetBottom();
        var page = await Show("gallery/galleryassets");
        page.SetTop();
        // Comes last: the component takes ServiceLocator.Context while it is constructed, and
        // looks for its controls below the page's object.
        page.View.Context.AddComponent<GalleryAssets>();

        async Task<ILayer> Show(string name)
        {
            var view = services.Resolve<TemplateView>(name.AsParameter("resource"))!;
            await new GalleryController(view).Show();
            // The layer is recognised by its view, and only after the controller has finished
            // showing it; First throws if it isn't among the layers.
            return services.Resolve<LayerManager>()!.Layers.First(layer => layer.View == view);
        }
    }

    protected override void Created()
    {
        FitWindow();
        Scene.Current.Screen.Changed += FitWindow;
        // Without this the screen would hold on to the component and go on calling FitWindow after
        // its end.
        AtEnd(() => Scene.Current.Screen.Changed -= FitWindow);
    }

    protected override void Started()
    {
        manifest = services.Resolve<ManifestManager.Factory>()!(Folders.Packed);
        // The names have to be there before the tabs open, since ShowNames looks up the chosen tab
        // without a check. OpenChannels likewise sets the audio manager that Play needs.
        ReadNames();
        OpenChannels();
        Tabs.Open(_ =>
        {
            SceneObject.Find("Sheet")!.IsActive = false;
            ShowNames();
        });
        SceneObject.Find<InputField>("Panel/Search")!.OnValueChanged.Add(_ => ShowNames());
        SceneObject.Find<Button>("Panel/Edge")!.OnClick.Add(StepAside);
        SceneObject.GetComponentBelow<GallerySheet>(withHidden: true)!.Pressed += sprite =>
            Say($"{sprite.Name}　{sprite.Size.X:0} x {sprite.Size.Y:0}");
        // Isn't awaited, so the page can be used while the cat still loads.
        ShowCat().Begin();
        services.Resolve<GarbageManager>()!.UnloadRequestEvent.AddHandler(() => { unloads++; });
        Every(1, ShowState);
    }

    protected override void EachFrame() => frames++;

    /// <summary>Screens are drawn for a width of 1280, have more height in a higher window, and fill any wide one.</summary>
    void FitWindow()
    {
        var layers = services.Resolve<LayerManager>()!;
        layers.MinAspectRatio = WidestWindow;
        // A window 720 high gives 1280 x 720; one 1080 high is held at 1280 x 960.
        layers.ScreenReferenceResolution = new(1280, MathF.Min(Scene.Current.Screen.Size.Y, 960));
    }

    /// <summary>A manifest tells no kinds; archives and names do.</summary>
    void ReadNames()
    {
        foreach (var bundle in manifest.AssetManifest.Bundles!)
        {
            var assets = bundle.Assets!.Select(asset => asset.asset!).ToArray();
            var all = assets.Select(asset => manifest.GetAssetBaseDataFromUnion(asset).Name!).ToArray();
            // Clips lie below their screens.
            if (bundle.Name == ScreenArchive)
                names["Screens"] = [.. all.Where(name => name.Count(letter => letter == '/') == 1)];
            else if (bundle.Name == SoundArchive)
                names["Sounds"] = all;
            // Atlases are gathered from every bundle, not just from the two archives above.
            var atlases = assets.Where(asset => asset.Kind == AssetDataSetUnion.ItemKind.AtlasAssetData);
            foreach (var atlas in atlases.Select(asset => asset.AtlasAssetData))
                spritesOf[atlas.AssetData!.Name!] = [.. atlas.Sprites!.Select(sprite => sprite.Name!)];
        }
        // Names aren't made unique: a sprite name that occurs in two atlases is listed twice.
        names["Pictures"] = [.. spritesOf.Values.SelectMany(sprites => sprites).Order(StringComparer.Ordinal)];
    }

    void ShowNames()
    {
        var wanted = SceneObject.Find<InputField>("Panel/Search")!.Content;
        // An empty search is contained in every name and so lists them all.
        var found = names[Tabs.Chosen].Where(name => name.Contains(wanted, StringComparison.OrdinalIgnoreCase)).ToArray();
        SceneObject.Find<UIScrollControl>($"Panel/Pages/{Tabs.Chosen}/Names/List")!.Open(found.Length, (index, cell) =>
        {
            cell.SetPlainText("Name", found[index]);
            var click = cell.GetComponent<Button>()!.OnClick;
            // A cell may have shown another name before; its old click would otherwise open that
            // one as well.
            click.RemoveAll();
            click.Add(() => Show(found[index]).Begin());
        });
    }

    Task Show(string name)
    {
        Say(name);
        // A picture that belongs to no atlas fails the condition and falls through to Play, which
        // then tells the types of its parts.
        return Tabs.Chosen switch
        {
            "Screens" => SceneObject.Find<GalleryScreens>("Panel/Pages/Screens")!.Open(name),
            "Pictures" when manifest.GetAssetData(name).AtlasName is { } atlas =>
                SceneObject.Find<GallerySheet>("Sheet")!.Show(atlas, spritesOf[atlas], name),
            _ => Play(name),
        };
    }

    /// <summary>Plays a sound; of anything else it says what it is. Music that is pressed again ends.</summary>
    async Task Play(string name)
    {
        var parts = await services.Resolve<AssetManager>()!.GetAssetsAsync(name);
        if (parts.OfType<SmartAudioClip>().FirstOrDefault() is not { } clip)
        {
            Say($"{name}　{string.Join(", ", parts.Select(part => part.Object!.GetType().Name))}");
        }
        else if (Channel == ChannelType.Music && playing is { IsPlaying: true } && playing.Clip == clip)
        {
            audio.Stop(ChannelType.Music);
        }
        else
        {
            playing = audio.Play(clip, Channel);
            Say($"{name}　{clip.Length:0.0} s");
        }
    }

    void OpenChannels()
    {
        audio = services.Resolve<AudioManager>()!;
        foreach (var type in Enum.GetValues<ChannelType>())
        {
            var toggle = SceneObject.Find<Toggle>($"Panel/Pages/Sounds/Channels/{type}On")!;
            // The toggle takes the present state before its handler is added, so merely opening
            // the page changes and saves nothing.
            toggle.SetSilently(audio.GetVolume(type));
            toggle.OnValueChanged.Add(isOn =>
            {
                audio.SetVolume(type, isOn);
                Quorvel.Stage.Core.Player.Save();
            });
        }
    }

    /// <summary>Turns under the pointer, and grows with the wheel.</summary>
    async Task ShowCat()
    {
        var image = SceneObject.GetComponentBelow<ObjectImage>()!;
        image.EnableHorizontalRotation = true;
        image.EnableScaling = true;
        image.Layer = CatLayer;
        image.CameraPosition = new(0, .036f, -.085f);
        image.Target = await Make("figures/pet_cat");
        image.Target.Transform.LocalEulerAngles = new(0, 160, 0);
        (await Make("figures/rolelight")).SetLayer(CatLayer);

        async Task<SceneObject> Make(string name) =>
            SmartObjectEx.Instantiate(await services.Resolve<AssetManager>()!.GetAssetAsync<SmartSceneObject>(name))!.Object;
    }

    /// <summary>Leaves the window to the screens, or comes back.</summary>
    void StepAside()
    {
        isAside = !isAside;
        // 1 leads away and -1 back. The moves count from where a part stands: the panel goes 316
        // to the left, and the next press takes it 316 to the right.
        var way = isAside ? 1 : -1;
        var config = new TweenConfig { Ease = Ease.OutCubic };
        foreach (var (name, move) in new (string, Vector2)[] { ("Panel", new(-316, 0)), ("Foot", new(0, -64)), ("Cat", new(0, -244)) })
        {
            var part = SceneObject.Find(name)!.Transform.ToSmart()!;
            part.TweenLocalMove(part.LocalPosition + new Vector3(move * way, 0), Duration.Fast, config).Begin();
        }
        // Mirrors the icon while the panel is aside, so that it points the other way.
        SceneObject.Find("Panel/Edge/Icon")!.Transform.LocalScale = new(-way, 1, 1);
        SceneObject.Find("Sheet")!.IsActive = false;
    }

    void ShowState()
    {
        // The count covers the time since the last call; with the timer's interval of 1 it reads
        // as a frame rate.
        SceneObject.SetPlainText("Foot/Frames", $"{frames}");
        SceneObject.SetPlainText("Foot/Unloads", $"{unloads}");
        SceneObject.SetPlainText("Foot/Handles", $"{services.Resolve<SmartObjectManager>()!.List.Count}");
        frames = 0;
    }

    void Say(string words) => SceneObject.SetPlainText("Foot/Said", words);
}
