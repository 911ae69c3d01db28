/*
 * Puts the firefly together from loose parts over a tuft of grass and makes it hover. Head, body,
 * wings and lamp are drawn on their own joints, while the grass hangs from Root and so stays still
 * when Move shifts Body. Wings and lamp each combine solid shapes with a sheer layer. The sign of
 * x decides between left and right wherever a wing is named, drawn or turned.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>Hovers over a blade of grass; its lamp comes and goes.</summary>
public static class Firefly
{
    const int WingLeft = 5, WingRight = 6, Lamp = 7;

    static readonly Vector3 dark = Hex("4A3E56"), red = Hex("D2452C"), glow = Hex("E8F28A");

    static readonly Field skull = Fields.Ellipsoid(V(0, .262f, .052f), V(.050f, .047f, .044f));

    public static Creature Make(float coarse)
    {
        var fly = new Creature(coarse, V(0, .245f, .030f), neck: 1);
        foreach (float x in Creature.Sides)
            fly.Joint(x > 0 ? "WingLeft" : "WingRight", V(x * .012f, .258f, -.010f));
        fly.Joint("Lamp", V(0, .205f, -.045f));

        fly.On(Creature.Head, draft =>
        {
            draft.Append(Creature.Skin(draft.Coarse, skull, V(-.07f, .20f, -.01f), V(.07f, .33f, .11f), p => dark * Lerp(.85f, 1.12f, Smooth(.23f, .30f, p.Y)), .0085f));
            foreach (float x in Creature.Sides)
                draft.Tube([V(x * .018f, .300f, .056f), V(x * .026f, .338f, .060f), V(x * .044f, .360f, .066f)], .0026f, dark, 5, 8, line: .5f).Bead(V(x * .045f, .362f, .067f), new(.0078f), glow, 10);
        });
        fly.Eyes(skull.On(), x => Creature.Front(skull, x * .0195f, .266f), .0125f, Hex("8C5BA0"), white: Creature.White);
        fly.Smile(skull.On(), Creature.Front(skull, 0, .240f), .0095f, Hex("FFE6D0"), cheeks: .030f);

        fly.On(Creature.Body, draft =>
        {
            draft.Bead(V(0, .228f, 0), V(.036f, .034f, .036f), red, 18);
            // Each pair sits .018 further back at the root but .022 at the foot, so the legs
            // spread.
            foreach (float x in Creature.Sides)
                for (int i = 0; i < 3; i++)
                    draft.Tube([V(x * .020f, .205f, .018f - i * .018f), V(x * .034f, .180f, .020f - i * .020f), V(x * .030f, .155f, .026f - i * .022f)], .0026f, dark, 5, 8, line: .5f);
        });

        foreach (float x in Creature.Sides)
        {
            int wing = x > 0 ? WingLeft : WingRight;
            fly.On(wing, draft => Creature.Ear(draft, V(x * .012f, .256f, -.008f), V(x * .080f, .330f, -.070f), V(0, .4f, 1), .024f, dark, dark * 1.25f, .1f));
            fly.On(wing, Stuff.Sheer, draft => draft.Grid(28, 4, (u, r) =>
            {
                float a = u * MathF.Tau;
                // u runs round the wing and r from its centre to its rim: r = 0 gives the centre
                // at x .068, and u = 0 with r = 1 the outer tip at .120.
                var p = V(x * (.068f + MathF.Cos(a) * .052f * r), .262f + MathF.Cos(a) * .020f * r + MathF.Sin(a) * .019f * r, -.062f - MathF.Cos(a) * .026f * r);
                return draft.Add(p, Vector3.UnitZ, Hex("DDF6EE"), alpha: .42f, line: 0);
            }, closed: true));
        }

        // Dark rings fall near whole multiples of 1/46 in z. At z = -.0435 the product is -2.001
        // and its fraction .999, which is dark; at -.055 the fraction is .47, which is plain.
        // Floor keeps the fraction positive for negative z.
        fly.On(Lamp, draft => draft.Append(Creature.Skin(draft.Coarse, Fields.Ellipsoid(V(0, .198f, -.068f), V(.034f, .033f, .050f), Euler(-24, 0, 0)), V(-.05f, .14f, -.14f), V(.05f, .25f, 0),
            p => Vector3.Lerp(Hex("C6DC4A"), Hex("FFF7B0"), Smooth(-.03f, -.10f, p.Z)) * (MathF.Abs((p.Z * 46) - MathF.Floor(p.Z * 46) - .5f) > .42f ? .82f : 1), .0080f)));
        // The halo stands behind the lamp and fades out without an edge: alpha is .5 in the
        // centre, about .28 at half the radius and 0 at the rim.
        fly.On(Lamp, Stuff.Sheer, draft => draft.Grid(24, 5, (a, r) => draft.Add(V(MathF.Cos(a * MathF.Tau), MathF.Sin(a * MathF.Tau), 0) * (.105f * r) + V(0, .196f, -.128f), Vector3.UnitZ, glow,
            light: 0, alpha: .5f * Sq(1 - r * r), line: 0), closed: true));

        fly.On(Creature.Root, draft =>
        {
            foreach (var (x, z, high) in (ReadOnlySpan<(float, float, float)>)[(.030f, -.010f, .130f), (-.020f, .012f, .090f), (-.040f, -.018f, .066f), (.052f, .016f, .052f)])
                Creature.Ear(draft, V(x * .4f, 0, z), V(x * 1.9f, high, z), Vector3.UnitZ, .010f, Hex("4E9A4A"), Hex("7FC46A"), .1f);
        });
        return fly;
    }

    public static void Move(Gait gait)
    {
        gait.Shift(Creature.Body, V(.008f * gait.Wave(1), .010f * gait.Wave(3), 0));
        gait.Turn(Creature.Body, 3 * gait.Wave(3, .1f), 8 * gait.Wave(1));
        gait.Turn(WingLeft, yaw: 20 * gait.Wave(48));
        // The opposite sign mirrors the other wing, so both beat together.
        gait.Turn(WingRight, yaw: -20 * gait.Wave(48));
        gait.Scale(Lamp, new(1 + .05f * gait.Wave(4)));
        gait.Turn(Creature.Head, yaw: 6 * gait.Wave(2));
    }
}
