/*
 * Sets the gecko on a bamboo post and lets head, tail and body sway. The post is drawn on Root, so
 * it stands still while the animal moves against it. Trunk and skull are separate fields, each
 * with its own skin and spots, and Limb adds the four legs to Body. Move works on the joints that
 * Make has set up.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>Clings to a bamboo post and looks over its shoulder.</summary>
public static class Gecko
{
    const int Tail = 5;

    static readonly Vector3 skin = Hex("7FB8C6"), dark = Hex("4E8796"), pale = Hex("F3E6C8"), spot = Hex("E2694F"), bamboo = Hex("8FB35A");

    /// <summary>
    /// The loft's first numbers are fractions of the way from y .080 to .250: the widest station,
    /// .35, lies at about y .140. One eye bump is given, and Mirrored supplies its twin.
    /// </summary>
    static readonly Field skull = Creature.Mirrored(Fields.Melt(.016f, Fields.Ellipsoid(V(0, .262f, .060f), V(.056f, .032f, .044f)), Fields.Ellipsoid(V(.038f, .276f, .066f), V(.023f, .022f, .022f)))),
        trunk = Fields.Loft(V(0, .080f, .040f), V(0, .250f, .044f), Vector3.UnitX, new(0, .019f, .016f), new(.35f, .029f, .021f), new(.75f, .027f, .020f), new(1, .022f, .018f));

    public static Creature Make(float coarse)
    {
        var gecko = new Creature(coarse, V(0, .245f, .048f), neck: .245f);
        gecko.Joint("Tail", V(0, .085f, .040f));
        gecko.On(Creature.Root, Post);
        gecko.OnSkin(draft =>
        {
            draft.Append(Creature.Skin(draft.Coarse, trunk, V(-.05f, .05f, 0), V(.05f, .28f, .08f), p => Vector3.Lerp(skin, dark, Smooth(.22f, .08f, p.Y)), .0080f));
            // The column follows from i % 3 while the height rises with every spot, so the spots
            // climb in slanting rows, from (-.016, .100) to (.016, .220).
            for (int i = 0; i < 9; i++)
                draft.Disc(trunk.On(), V((i % 3 - 1) * .016f, .100f + i * .015f, .08f), Vector3.UnitZ, .0048f, .0048f, spot);
        });

        gecko.On(Creature.Head, draft =>
        {
            draft.Append(Creature.Skin(draft.Coarse, skull, V(-.08f, .21f, 0), V(.08f, .32f, .13f), p => p.Y < .252f ? pale : skin * 1.05f, .0075f));
            for (int i = 0; i < 5; i++)
                draft.Disc(skull.On(), V((i - 2) * .011f, .288f + (i % 2) * .008f, .085f), V(0, .6f, 1), .0040f, .0040f, spot);
        });
        gecko.Eyes(skull.On(), x => Creature.Front(skull, x * .038f, .279f), .0175f, Hex("F0C050"), pupil: .55f, lid: skin);
        gecko.Smile(skull.On(), Creature.Front(skull, 0, .250f), .030f, Hex("35424A"));

        foreach (float x in Creature.Sides)
        {
            // Adding x to the heights breaks the symmetry for a climbing pose: for x = 1 the front
            // foot is at y .235, for x = -1 at .105.
            Limb(gecko, V(x * .018f, .215f, .040f), V(x * .062f, .205f + x * .020f, .046f), V(x * .046f, .170f + x * .065f, .026f));
            Limb(gecko, V(x * .018f, .105f, .036f), V(x * .064f, .105f - x * .012f, .044f), V(x * .044f, .062f + x * .012f, .028f));
        }

        gecko.On(Tail, draft => draft.Tube([V(0, .092f, .042f), V(.010f, .060f, .046f), V(.042f, .036f, .040f), V(.062f, .052f, .026f), V(.050f, .072f, .022f)], t => Lerp(.017f, .0035f, t), dark, 9, 24,
            paint: t => (int)(t * 12) % 3 == 1 ? dark * 1.25f : dark));
        return gecko;
    }

    static void Limb(Creature gecko, Vector3 joint, Vector3 elbow, Vector3 foot) => gecko.On(Creature.Body, draft =>
    {
        draft.Tube([joint, elbow, foot], t => Lerp(.0125f, .0085f, t), dark * 1.12f, 8, 10);
        // Steps of 1.2 radians place five toes almost evenly, as five of them make 6.0 of the 6.28
        // in a circle.
        for (int i = 0; i < 5; i++)
            draft.Bead(foot + V(MathF.Cos(i * 1.2f) * .0125f, MathF.Sin(i * 1.2f) * .0125f, .002f), new(.0052f), pale, 8);
    });

    static void Post(Draft draft)
    {
        // The knot at t = .52 is a tenth thicker than the cane and darker. It lies near y .179,
        // where the twig below starts.
        draft.Tube([V(0, 0, 0), V(0, .170f, 0), V(0, .345f, 0)], t => .026f * (1 + .10f * Smooth(.03f, .008f, MathF.Abs(t - .52f))), bamboo, 16, 44, paint: t => bamboo * (MathF.Abs(t - .52f) < .015f ? .72f : Lerp(.82f, 1.08f, t)))
            .Ring([.. Enumerable.Range(0, 12).Select(i => Direction(i * 30) * .024f + V(0, .345f, 0))], .0035f, Hex("DDE9A8"), 6, 24)
            .Lathe([[.055f, 0], [.052f, .010f], [.026f, .014f]], 24, _ => Hex("6E4A30"));
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(.110f, .250f, .01f), (.095f, .215f, .02f), (.085f, .275f, -.01f)])
            Creature.Ear(draft, V(.040f, .200f, 0), V(x, y, z), Vector3.UnitZ, .010f, Hex("6FA851"), Hex("8FC46A"), 0);
        draft.Tube([V(.020f, .178f, 0), V(.032f, .188f, 0), V(.042f, .202f, 0)], .0026f, Hex("6FA851"), 5, 5);
    }

    public static void Move(Gait gait)
    {
        // A quarter turn ahead, the roll is at its fullest when the yaw passes through zero.
        gait.Turn(Creature.Head, 4 * gait.Wave(2), 9 * gait.Wave(1), 10 * gait.Wave(1, .25f));
        gait.Turn(Tail, roll: 9 * gait.Wave(2));
        gait.Turn(Creature.Body, roll: 2 * gait.Wave(1));
    }
}
