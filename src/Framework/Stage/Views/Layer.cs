/*
 * Ties a view to the scene object that holds it, and shows or hides it by switching that object on
 * or off. SetAbove, SetBelow, SetTop and SetBottom all end in the setter of Index, which calls
 * LayerManager.Update; that sorts the layers and hands each its place through SetIndex.
 */
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Views;

/// <inheritdoc/>
public class Layer(LayerManager layerManager, SmartSceneObject instance, IView view, string name) : ILayer, ILayerInternal, IDisposable
{
    int _index;

    public virtual string Name => name;

    public virtual IView View => view;

    public virtual int Index
    {
        get => _index;
        set
        {
            // Must be stored before Update, which sorts by it.
            _index = value;
            instance.Name = $"[{value}] {Name}";
            layerManager.Update();
        }
    }

    public virtual Task Show()
    {
        instance.SetActive(true);
        return Task.CompletedTask;
    }

    public virtual Task Hide()
    {
        instance.SetActive(false);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Next to a layer at 30 this gives 31. Without a target there must be an ordinary layer to
    /// measure from.
    /// </summary>
    public virtual void SetAbove(ILayer? targetLayer = null) => Index = Above(targetLayer?.Index ?? layerManager.TopLayerIndex);

    public virtual void SetAbove<T>() where T : IView => SetAbove(LayerOf<T>());

    public virtual void SetBelow(ILayer? targetLayer = null) => Index = Below(targetLayer?.Index ?? layerManager.BottomLayerIndex);

    public virtual void SetBelow<T>() where T : IView => SetBelow(LayerOf<T>());

    public virtual void SetTop() => Index = int.MaxValue;

    public virtual void SetBottom() => Index = int.MinValue;

    public virtual void Dispose() => instance.Destroy();

    void ILayerInternal.SetIndex(int index) => instance.Transform.SetSiblingIndex(index);

    /// <summary>
    /// Takes the first match in the manager's list, and throws if no layer holds such a view.
    /// </summary>
    ILayer LayerOf<T>() where T : IView => layerManager.Layers.First(layer => layer.View is T);

    /// <summary>
    /// Stays at the limit, since adding 1 to int.MaxValue would wrap round to the lowest number.
    /// </summary>
    static int Above(int index) => index == int.MaxValue ? index : index + 1;

    static int Below(int index) => index == int.MinValue ? index : index - 1;
}
