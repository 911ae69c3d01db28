namespace Ginkgo;

/// <summary>A row: places the children from left to right.</summary>
public class HorizontalLayoutGroup : LineLayoutGroup
{
    protected override Axis Line => Axis.Horizontal;
}
