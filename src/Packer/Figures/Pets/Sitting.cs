/*
 * Gives the shared shape of sitting pets as one field, Body, together with the drawings that lie
 * on it. Trunk and legs are melted into Body, and Bib, Toes and Collar find their places on that
 * field, so they follow when its shape changes.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The trunk and legs of a small four-legged animal that sits, as cats and dogs share them.</summary>
public static class Sitting
{
    static readonly Field trunk = Fields.Loft(Vector3.Zero, Vector3.UnitY, Vector3.UnitX,
        new(.012f, .070f, .076f, -.016f), new(.055f, .078f, .082f, -.016f), new(.125f, .062f, .064f, -.004f), new(.185f, .046f, .048f, .008f), new(.215f, .042f, .042f, .012f));

    /// <summary>
    /// These four shapes describe the side of positive x only; Mirrored supplies the other.
    /// </summary>
    static readonly Field leg = Fields.Cone(V(.0235f, .120f, .042f), V(.0245f, .022f, .060f), .0215f, .0190f),
        paw = Fields.Ellipsoid(V(.0250f, .013f, .072f), V(.0220f, .0145f, .027f)),
        haunch = Fields.Ellipsoid(V(.058f, .046f, -.006f), V(.031f, .048f, .060f)),
        hind = Fields.Ellipsoid(V(.066f, .012f, .046f), V(.0205f, .0135f, .030f));

    static readonly Field legs = Creature.Mirrored(p => SoftMin(leg(p), SoftMin(paw(p), SoftMin(haunch(p), hind(p), .012f), .006f), .010f));

    /// <summary>
    /// The Max cuts the body flat at y = 0: the paws would otherwise reach .013 - .0145 = -.0015,
    /// just below the ground.
    /// </summary>
    public static readonly Field Body = p => MathF.Max(SoftMin(trunk(p), legs(p), .022f), -p.Y);

    /// <summary>The white of chest and forelegs.</summary>
    public static Draft Bib(float coarse, Vector3 colour) => Creature.Marking(coarse, Body,
        p => MathF.Min(MathF.Min(p.Z - .018f, .198f - p.Y), bib.At(p.Y) - MathF.Abs(p.X)), V(-.13f, -.01f, -.13f), V(.13f, .21f, .14f), colour);

    /// <summary>
    /// Half the bib's width by height, narrowing from .047 at the bottom to .026 at the neck.
    /// </summary>
    static readonly Curve bib = new((0, .047f), (.07f, .046f), (.12f, .030f), (.20f, .026f));

    public static void Toes(Draft draft, Surface on, Vector3 colour)
    {
        foreach (float x in (float[])[-.034f, -.020f, .020f, .034f])
            draft.Stroke(on, .0032f, colour, .4f, .0020f, Creature.Front(Body, x, .026f), Creature.Front(Body, x, .014f), Creature.Front(Body, x, .005f));
    }

    /// <summary>A band around the neck.</summary>
    public static void Collar(Draft draft, Vector3 colour, float radius = .0072f) => draft.Ring([.. Enumerable.Range(0, 24).Select(i =>
    {
        float a = i * MathF.Tau / 24;
        var d = V(MathF.Sin(a), -.12f * MathF.Cos(a), MathF.Cos(a));
        // Each ray starts .12 out and runs inwards to the neck, and the hit is lifted by .002. The
        // tilt in d lets the collar hang lower in front than behind.
        return Body.Meet(V(0, .196f, .012f) + d * .12f, -d, .12f) + d * .002f;
    })], radius, colour, 7, 28);
}
