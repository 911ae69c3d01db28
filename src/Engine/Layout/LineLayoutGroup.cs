/*
 * Measures children and places them along and across one axis, which a subclass names. Arrange
 * runs horizontally, then vertically; the pass along the line settles the scale, and the pass
 * across it uses that scale. Both take each child's needs from LayoutNeeds and hand place, length
 * and scale to PlaceInGroup.
 */
namespace Ginkgo;

/// <summary>Places the children side by side along one axis. Where they lack room, all are drawn smaller by the same share.</summary>
public abstract class LineLayoutGroup : LayoutGroup
{
    /// <summary>
    /// The scale outlasts a layout, so that Arrange can tell whether it has changed.
    /// </summary>
    float spacing, scale = 1;

    /// <summary>Room between two children; below zero they overlap.</summary>
    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>The axis along which the children follow each other.</summary>
    protected abstract Axis Line { get; }

    public override Extent Measure(Axis axis)
    {
        var needed = axis == Line ? Total(Members, axis) : Largest(Members, axis);
        var (begin, end) = axis.Of(Padding);
        return new(needed.Least + begin + end, needed.Preferred + begin + end);
    }

    protected internal override void Arrange(Axis axis)
    {
        if (axis != Line)
        {
            ArrangeAcross(axis);
            return;
        }
        var before = scale;
        ArrangeAlong(axis);
        // A column has placed its children across before their size is known.
        if (axis == Axis.Vertical && scale != before)
            ArrangeAcross(Axis.Horizontal);
    }

    void ArrangeAlong(Axis axis)
    {
        // Read once, because the getter empties and refills the same list at each call.
        var members = Members;
        var total = Total(members, axis);
        var (begin, end) = axis.Of(Padding);
        var room = axis.Of(RectTransform.KnownSize) - begin - end;
        // Room 100 for a least total of 200 gives a scale of .5, and the room then counts as 200
        // in unscaled units. Without room the scale stays 1, or the next line would divide by
        // zero.
        scale = room > 0 && total.Least > room ? room / total.Least : 1;
        room /= scale;

        // Room 250 for a preferred 300 and a least 200 leaves -50: shrink is .5, and each child
        // gives up half the span between its two lengths. With 60 left and flexible shares of 3 in
        // total, each share adds 20.
        var left = room - total.Preferred;
        // Without enough room, all that can shrink give up the same share.
        var shrink = left >= 0 || total.Preferred <= total.Least ? 0 : MathF.Min(1, -left / (total.Preferred - total.Least));
        var grow = left > 0 && total.Flexible > 0 ? left / total.Flexible : 0;
        var place = grow > 0 || shrink is > 0 and < 1
            ? 0
            : axis.Of(ChildAlignment) * (room - float.Lerp(total.Preferred, total.Least, shrink));

        foreach (var member in members)
        {
            var (extent, isSized) = LayoutNeeds.InGroup(member, axis);
            var length = float.Lerp(extent.Preferred, extent.Least, shrink) + extent.Flexible * grow;
            member.PlaceInGroup(axis, begin + place * scale, isSized ? length : null, scale);
            place += length + Spacing;
        }
    }

    void ArrangeAcross(Axis axis)
    {
        var (begin, end) = axis.Of(Padding);
        var room = axis.Of(RectTransform.KnownSize) - begin - end;
        foreach (var member in Members)
        {
            var (extent, isSized) = LayoutNeeds.InGroup(member, axis);
            // For a least of 50 and a preferred 120, a room of 80 gives 80, but a room of 30 gives
            // 50: the least wins.
            var length = !isSized ? extent.Preferred
                : extent.Flexible > 0 ? room
                : MathF.Max(extent.Least, MathF.Min(extent.Preferred, room));
            member.PlaceInGroup(axis, begin + (room - length * scale) * axis.Of(ChildAlignment), isSized ? length : null, scale);
        }
    }

    Extent Total(IReadOnlyList<RectTransform> members, Axis axis)
    {
        // Gaps enter both totals, so shrinking leaves them alone and only the scale narrows them.
        // An empty group has no gaps, not minus one.
        var gaps = Spacing * Math.Max(0, members.Count - 1);
        var total = new Extent(gaps, gaps);
        foreach (var member in members)
        {
            var extent = LayoutNeeds.InGroup(member, axis).Extent;
            total = new(total.Least + extent.Least, total.Preferred + extent.Preferred, total.Flexible + extent.Flexible);
        }
        return total;
    }

    static Extent Largest(IReadOnlyList<RectTransform> members, Axis axis)
    {
        var largest = default(Extent);
        foreach (var member in members)
        {
            var extent = LayoutNeeds.InGroup(member, axis).Extent;
            largest = new(MathF.Max(largest.Least, extent.Least), MathF.Max(largest.Preferred, extent.Preferred));
        }
        return largest;
    }
}
