/*
 * Wraps a text component: its content, look and preferred size are reached through Ensure.
 * SmartText<T> builds on it for more special kinds of text.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Ginkgo.Text))]
public class SmartText(Ginkgo.Text @object, Dispatcher dispatcher) : SmartComponent<Ginkgo.Text>(@object, dispatcher)
{
    public new delegate SmartText Factory(Ginkgo.Text @object);

    /// <summary>
    /// The handle is made from the material on each read; null on writing is passed on as no
    /// material.
    /// </summary>
    public SmartMaterial? Material { get => Ensure(() => Object.Material).ToSmart(); set => Ensure(() => Object.Material = value?.Object); }

    /// <summary>
    /// Stands for the component's Content, not for a member of the same name.
    /// </summary>
    public string Text { get => Ensure(() => Object.Content); set => Ensure(() => Object.Content = value); }

    public Color Color { get => Ensure(() => Object.Color); set => Ensure(() => Object.Color = value); }

    /// <summary>
    /// Read from the component at each call, so read it after setting the text or font that it is
    /// to measure.
    /// </summary>
    public float PreferredHeight => Ensure(() => Object.PreferredHeight);

    public float PreferredWidth => Ensure(() => Object.PreferredWidth);

    public Font Font { get => Ensure(() => Object.Font); set => Ensure(() => Object.Font = value); }

    public Alignment Anchor { get => Ensure(() => Object.Alignment); set => Ensure(() => Object.Alignment = value); }
}
