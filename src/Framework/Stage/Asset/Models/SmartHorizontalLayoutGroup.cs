/*
 * Lets any thread read and set a horizontal layout group's padding, waiting for the main thread
 * each time.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(HorizontalLayoutGroup))]
public class SmartHorizontalLayoutGroup(HorizontalLayoutGroup @object, Dispatcher dispatcher)
    : SmartComponent<HorizontalLayoutGroup>(@object, dispatcher)
{
    public Borders padding { get => Ensure(() => Object.Padding); set => Ensure(() => Object.Padding = value); }
}
