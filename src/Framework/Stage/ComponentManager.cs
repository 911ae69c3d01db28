using Quorvel.Core.Threading;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core;

/// <summary>Keeps components that belong to no screen on one object that lives as long as the program.</summary>
public sealed class ComponentManager
{
    readonly Dispatcher _dispatcher;
    readonly SmartSceneObject _smartSceneObject;

    public ComponentManager(SmartSceneObject.FactoryByName smartSceneObjectFactory, Dispatcher dispatcher)
    {
        _dispatcher = dispatcher;
        _smartSceneObject = dispatcher.Invoke(() =>
        {
            var root = smartSceneObjectFactory("[Misc]");
            root.KeepOnSceneLoad();
            return root;
        });
    }

    /// <param name="action">Runs on the component before anybody else sees it.</param>
    public T Create<T>(Action<T>? action = null) where T : SmartComponent => _dispatcher.Invoke(() =>
    {
        var component = _smartSceneObject.AddSmartComponent<T>();
        action?.Invoke(component);
        return component;
    });
}
