/*
 * Reads and sets a grid's constraint count, spacing, child alignment and cell size from any
 * thread, waiting for the main thread each time.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(GridLayoutGroup))]
public class SmartGridLayoutGroup(GridLayoutGroup @object, Dispatcher dispatcher) : SmartComponent<GridLayoutGroup>(@object, dispatcher)
{
    public new delegate SmartGridLayoutGroup Factory(GridLayoutGroup @object);

    public int ConstraintCount { get => Ensure(() => Object.ConstraintCount); set => Ensure(() => Object.ConstraintCount = value); }

    public Vector2 Spacing { get => Ensure(() => Object.Spacing); set => Ensure(() => Object.Spacing = value); }

    public Alignment ChildAlignment { get => Ensure(() => Object.ChildAlignment); set => Ensure(() => Object.ChildAlignment = value); }

    /// <summary>
    /// Vector2 is a struct: to change one side, read it, alter the copy and set it back, which
    /// takes two trips.
    /// </summary>
    public Vector2 Cell { get => Ensure(() => Object.CellSize); set => Ensure(() => Object.CellSize = value); }
}
