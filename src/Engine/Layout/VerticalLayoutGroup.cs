namespace Ginkgo;

/// <summary>A column: places the children from top to bottom.</summary>
public class VerticalLayoutGroup : LineLayoutGroup
{
    protected override Axis Line => Axis.Vertical;
}
