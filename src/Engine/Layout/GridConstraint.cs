namespace Ginkgo;

/// <summary>What decides how many cells of a grid stand side by side.</summary>
public enum GridConstraint
{
    /// <summary>As many as there is room for.</summary>
    Flexible,
    FixedColumnCount,
    FixedRowCount,
}
