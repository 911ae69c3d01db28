/*
 * Sets a material's colours and numbers by property name on the main thread, with a shortcut for
 * one colour.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Material))]
public class SmartMaterial(Material @object, Dispatcher dispatcher) : SmartObject<Material>(@object, dispatcher)
{
    public new delegate SmartMaterial Factory(Material @object);

    /// <summary>
    /// Shared by Color's getter and setter, so that it reads the same property that it sets.
    /// </summary>
    const string MainColor = "_MainColor";

    public Color Color
    {
        get => Ensure(() => Object.GetColor(MainColor));
        set => SetColor(MainColor, value);
    }

    public void SetColor(string name, Color value) => Ensure(() => Object.SetColor(name, value));

    public void SetFloat(string name, float value) => Ensure(() => Object.SetNumber(name, value));
}
