using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(EventTrigger))]
public class SmartEventTrigger(EventTrigger @object, Dispatcher dispatcher) : SmartComponent<EventTrigger>(@object, dispatcher)
{
    /// <summary>Each look adds an event of its own for clicks; one that is set is added, too.</summary>
    public ValueEvent<PointerEvent> OnClicked
    {
        get
        {
            var added = new ValueEvent<PointerEvent>();
            OnClicked = added;
            return added;
        }
        set => Ensure(() => Object.Entries.Add(new(EventTriggerType.PointerClick, value)));
    }

    /// <summary>Removes all entries. On the main thread only.</summary>
    public void CleanEvent() => Object.Entries.Clear();
}
