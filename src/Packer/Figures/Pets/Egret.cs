/*
 * Assembles the egret from separate parts and gives them a slow idle movement. Trunk and skull are
 * fields with skins of their own, and a tube bent between Body and Head joins them as the neck.
 * The standing leg hangs from Root, while the raised leg and the plumes have joints of their own.
 * Move can therefore dip the head and stir leg and plumes while the standing leg keeps its place
 * under the bird.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The little egret, on one leg.</summary>
public static class Egret
{
    const int Leg = 5, Plumes = 6;

    static readonly Vector3 white = Hex("FBF7EC"), leg = Hex("3A3440"), gold = Hex("E8B53A");

    static readonly Field trunk = Fields.Ellipsoid(V(0, .190f, -.020f), V(.050f, .048f, .080f), Euler(-16, 0, 0)),
        skull = Fields.Ellipsoid(V(0, .350f, .062f), V(.024f, .023f, .032f));

    public static Creature Make(float coarse)
    {
        var egret = new Creature(coarse, V(0, .335f, .050f), neck: 1);
        egret.Joint("Leg", V(.016f, .150f, -.010f));
        egret.Joint("Plumes", V(0, .200f, -.070f));

        egret.On(Creature.Body, draft => draft.Append(Creature.Skin(draft.Coarse, trunk, V(-.08f, .11f, -.13f), V(.08f, .27f, .09f), p => white * Lerp(.88f, 1, Smooth(.14f, .22f, p.Y)))));
        // The weight runs from 0 at y .215, where the neck goes with Body, to 1 at .325, where it
        // goes with Head; at .27 both pull equally. Its ends lie inside trunk and skull, which
        // hides the seams.
        egret.Bent(Creature.Body, Creature.Head, p => Smooth(.215f, .325f, p.Y), draft => draft.Tube([V(0, .190f, .030f), V(0, .222f, .072f), V(0, .262f, .070f), V(0, .296f, .034f), V(0, .330f, .030f), V(0, .348f, .052f)], t => Lerp(.0300f, .0155f, Smooth(0, .5f, t)) * Creature.Tip(1 - t), white, 14, 30));

        egret.On(Creature.Head, draft =>
        {
            draft.Append(Creature.Skin(draft.Coarse, skull, V(-.04f, .31f, .01f), V(.04f, .39f, .11f), _ => white, .0070f));
            draft.Tube([V(0, .350f, .084f), V(0, .344f, .130f), V(0, .334f, .180f)], t => Lerp(.0095f, .0012f, t), leg, 7, 10);
            // Roots drop by .010 for each feather but tips by .026, so the crest fans out.
            for (int i = 0; i < 3; i++)
                Creature.Ear(draft, V(0, .360f - i * .010f, .040f), V((i - 1) * .010f, .372f - i * .026f, -.022f), V(0, 1, .3f), .0075f, white, white * .96f, .1f);
            foreach (float x in Creature.Sides)
                draft.Disc(skull.On(), V(x * .018f, .350f, .086f), Vector3.Normalize(V(x, 0, .7f)), .0110f, .0100f, gold, .0012f);
        });
        egret.Eyes(skull.On(), x => V(x * .021f, .354f, .080f), .0072f, gold);

        egret.On(Plumes, draft =>
        {
            // The middle plume reaches furthest back, to z -.175, and the outermost only to -.139.
            // The test against 0 also holds for negative i, since -1 % 2 is -1.
            for (int i = -3; i <= 3; i++)
                Creature.Ear(draft, V(i * .011f, .214f, -.040f), V(i * .019f, .150f - MathF.Abs(i) * .006f, -.175f + MathF.Abs(i) * .012f), V(i * .15f, 1, -.3f), .0165f, white * (i % 2 == 0 ? 1 : .95f), white * .93f, .15f);
        });
        foreach (float x in Creature.Sides)
        {
            var wing = Fields.Ellipsoid(V(x * .041f, .198f, -.036f), V(.0130f, .037f, .082f), Euler(-20, x * 5, 0));
            egret.On(Creature.Body, draft =>
            {
                draft.Append(Creature.Skin(draft.Coarse, wing, V(x * .041f - .04f, .12f, -.14f), V(x * .041f + .04f, .27f, .06f), _ => white * .97f, .0085f));
                // These points lie outside the wing; the surface passed to Stroke brings them onto
                // it.
                for (int i = 0; i < 3; i++)
                    draft.Stroke(wing.On(), .0030f, white * .82f, .4f, .0014f, V(x * .07f, .212f - i * .016f, -.010f), V(x * .07f, .200f - i * .017f, -.055f), V(x * .07f, .182f - i * .015f, -.095f));
            });
        }

        // One leg stands, the other is drawn up.
        egret.On(Creature.Root, draft =>
        {
            draft.Tube([V(-.010f, .160f, -.010f), V(-.011f, .085f, -.006f), V(-.010f, .006f, -.004f)], .0048f, leg, 7, 8);
            // Three toes point forward and one back, all from the ankle where the leg ends.
            foreach (float a in (float[])[-28, 0, 28, 180])
                draft.Tube([V(-.010f, .006f, -.004f), V(-.010f, .005f, -.004f) + Direction(a) * .022f, V(-.010f, .003f, -.004f) + Direction(a) * .042f], t => Lerp(.0046f, .0022f, t), gold, 6, 4);
        });
        egret.On(Leg, draft => draft.Tube([V(.016f, .160f, -.010f), V(.018f, .108f, .034f), V(.018f, .088f, -.022f)], .0046f, leg, 7, 12)
            .Tube([V(.018f, .088f, -.022f), V(.018f, .074f, -.030f), V(.018f, .056f, -.028f)], t => Lerp(.0060f, .0025f, t) * Creature.Tip(t, .6f), gold, 7, 9));
        return egret;
    }

    public static void Move(Gait gait)
    {
        // Around share .62 this nod and the drop in the Shift below coincide. The slow wave then
        // adds about 2 degrees to the 16.
        gait.Turn(Creature.Head, -3 * gait.Wave(1) + 16 * gait.Once(.62f, .03f), 14 * gait.Wave(1, .1f));
        gait.Shift(Creature.Head, V(.006f * gait.Wave(1, .2f), -.010f * gait.Once(.62f, .03f), .010f * gait.Wave(2)));
        gait.Turn(Creature.Root, yaw: -52); // it shows its profile
        gait.Turn(Leg, 3 * gait.Wave(2));
        gait.Turn(Plumes, 3 * gait.Wave(3));
    }
}
