using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>A handle on whatever shows a mesh.</summary>
[SmartObject(typeof(Renderer))]
public class SmartRenderer(Renderer @object, Dispatcher dispatcher) : SmartComponent<Renderer>(@object, dispatcher)
{
    public new delegate SmartRenderer Factory(Renderer @object);

    public SmartMaterial? Material { get => Ensure(() => Object.Material).ToSmart(); set => Ensure(() => Object.Material = value?.Object); }

    /// <summary>When set, it takes as many of the given materials as it has.</summary>
    public SmartMaterial[] Materials
    {
        get => [.. Ensure(() => Object.Materials).Select(material => material.ToSmart()!)];
        set => Ensure(() => Object.Materials = [.. Object.Materials.Select((_, index) => value[index].Object)]);
    }
}
