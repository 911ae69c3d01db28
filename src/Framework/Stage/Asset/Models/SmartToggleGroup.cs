/*
 * Wraps a ToggleGroup component; the property of that name hands it out bare, so calls on it
 * bypass Ensure.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(ToggleGroup))]
public class SmartToggleGroup(ToggleGroup @object, Dispatcher dispatcher) : SmartComponent<ToggleGroup>(@object, dispatcher)
{
    public new delegate SmartToggleGroup Factory(ToggleGroup @object);

    public ToggleGroup ToggleGroup => Object;
}
