using Ginkgo;
using Quorvel.Core.Tasks;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>From engine objects to their handles, and work on these without waiting. All of it needs the program's services.</summary>
public static class SmartObjectEx
{
    public static SmartObject? ToSmart(this object? obj) => Get<SmartObjectManager>().Create(obj);

    public static T? ToSmart<T>(this object? obj) where T : SmartObject => (T?)obj.ToSmart();

    public static SmartTransform? ToSmart(this Transform? obj) => obj.ToSmart<SmartTransform>();
    public static SmartRectTransform? ToSmart(this RectTransform? obj) => obj.ToSmart<SmartRectTransform>();
    public static SmartSceneObject? ToSmart(this SceneObject? obj) => obj.ToSmart<SmartSceneObject>();
    public static SmartMesh? ToSmart(this Mesh? obj) => obj.ToSmart<SmartMesh>();
    public static SmartMaterial? ToSmart(this Material? obj) => obj.ToSmart<SmartMaterial>();
    public static SmartAudioClip? ToSmart(this AudioClip? obj) => obj.ToSmart<SmartAudioClip>();

    public static Type ToSmartType(Type type) => Get<SmartObjectManager>().ToSmartType(type);

    public static Type FromSmartType(Type type) => Get<SmartObjectManager>().FromSmartType(type);

    /// <summary>Makes a copy; of assets only materials have any.</summary>
    public static T? Instantiate<T>(T obj, SmartTransform? parent = null, bool worldPositionStay = false) where T : SmartObject =>
        (T?)((ISmartObjectInternal)obj).Instantiate(parent, worldPositionStay);

    /// <summary>Runs the action on the main thread without waiting for it. Called there, it fails as the action does.</summary>
    public static Task Async<T1>(this T1 self, Action<T1> action) where T1 : SmartObject => self.Async(action.ToAsync());

    /// <inheritdoc cref="Async{T1}(T1, Action{T1})"/>
    public static Task<T2> Async<T1, T2>(this T1 self, Func<T1, T2> function) where T1 : SmartObject =>
        Get<Dispatcher>().InvokeAsync(() => function(self));

    static T Get<T>() =>
        (ServiceLocator.Context ?? throw new InvalidOperationException("FrameworkServices.Start has not been called")).Resolve<T>()!;
}
