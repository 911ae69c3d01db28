namespace Ginkgo;

/// <summary>A component that knows how much room its content needs: a text, a picture, a row of other things.</summary>
public interface IMeasured
{
    /// <remarks>Heights are asked for when the width is final.</remarks>
    Extent Measure(Axis axis);
}
