using Ginkgo;
using Quorvel.Core.DependencyInjection;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.Audio;
using Quorvel.Stage.Core.UIComponent;
using Quorvel.Stage.Core.Views;

namespace Quorvel.Stage.Core;

/// <summary>All services of the framework, and the one place where a program adds its own.</summary>
public static class FrameworkServices
{
    /// <summary>Starts the services; on the main thread, once there is a window.</summary>
    /// <param name="register">Adds those of the program: here belongs the line that a failure names.</param>
    public static Container Start(Action<ContainerBuilder>? register = null)
    {
        if (ServiceLocator.Dispatcher == null)
            ServiceLocator.Init();
        var builder = new ContainerBuilder();
        Register(builder);
        register?.Invoke(builder);
        var container = ServiceLocator.Context = builder.Build();

        MakeCanvas();
        // Made here, these needn't wait for the main thread.
        container.Resolve<ComponentManager>();
        container.Resolve<LayerManager>();
        container.Resolve<AudioManager>();
        container.Resolve<AssetManager>()!.RegisterAtlasRequest();
        container.Resolve<GarbageManager>()!.Start();
        return container;
    }

    static void Register(ContainerBuilder builder)
    {
        builder.Add(ServiceLocator.Dispatcher);
        builder.Add(new List<IAssetStoreManager>());
        builder.Add<SmartObjectManager>().AsSingleton();
        builder.Add<QualityController>().AsSingleton();
        builder.Add<ComponentManager>().AsSingleton();
        builder.Add<ResourceAssetLoader>().AsSingleton();
        builder.Add<AssetManager>().AsSingleton();
        builder.Add<GarbageManager>().AsSingleton();
        builder.Add<LayerManager>().AsSingleton();
        builder.Add<AudioManager>().AsSingleton();

        builder.Add<AssetBundleLoader>();
        builder.Add<ManifestManager>();
        builder.Add<GeneralAssetStoreManager>();
        builder.Add<NoManifestAssetStoreManager>();
        builder.Add<DefaultView>();
        builder.Add<TemplateView>();
        builder.Add<PopupView>();
        builder.Add<Channel>();
        builder.Add<AudioController>();

        // Each engine object gets the handle of its class.
        builder.Add<SmartObject>((container, arguments) =>
            (SmartObject)container.Resolve(
                container.Resolve<SmartObjectManager>()!.ToSmartType(arguments[0].Value!.GetType()),
                arguments[0].Value.AsParameter())!);
        builder.ScanAssembly(type => type.IsSubclassOf(typeof(SmartObject)), typeof(SmartObject).Assembly);
    }

    /// <summary>The sheet for all layers, unless the program has one. Its units are pixels; nothing is seen outside its viewport.</summary>
    static void MakeCanvas()
    {
        var canvas = Scene.Current.Find("Canvas") ?? new SceneObject("Canvas", null, hasRect: true);
        canvas.GetOrAddComponent<Canvas>();
        canvas.GetOrAddComponent<CanvasScaler>().UIScaleMode = ScaleMode.ConstantPixelSize;
        canvas.GetOrAddComponent<UIBehaviourEvents>();
        if (canvas.Find("Viewport") == null)
            new SceneObject("Viewport", canvas.Transform, hasRect: true).AddComponent<RectMask2D>();
    }
}
