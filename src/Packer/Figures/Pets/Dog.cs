/*
 * Models the dog as blended distance fields and swings its parts. Make declares the joints, then
 * hands the creature drawing callbacks: one skin over body and head together, then ears, face,
 * scarf and tail, each bound to the joint that carries it. Details of the face find their depth by
 * probing the same field the skin is made from, so they follow a change of shape. Move poses those
 * joints for one moment and relies on the same joint numbers.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The yard's dog: one ear up, one down, a scarf of the house.</summary>
public static class Dog
{
    /// <summary>
    /// Make declares its joints in the order of these numbers, and Move turns them by number, so
    /// the lists must stay in step.
    /// </summary>
    const int Tail = 5, EarUp = 6, EarDown = 7, Tongue = 8;

    static readonly Vector3 fur = Hex("DCA057"), muzzleColour = Hex("6E4A38"), cream = Hex("FFF3DC"), low = V(-.13f, -.01f, -.13f), high = V(.13f, .37f, .16f);

    /// <summary>
    /// The cheek is given at x = .034 alone; Mirrored carries it to the other side.
    /// </summary>
    static readonly Field skull = Fields.Ellipsoid(V(0, .276f, .004f), V(.071f, .060f, .060f)), cheek = Fields.Ellipsoid(V(.034f, .244f, .020f), V(.040f, .036f, .044f)),
        muzzle = Fields.Ellipsoid(V(0, .236f, .068f), V(.034f, .026f, .034f)),
        head = Creature.Mirrored(p => SoftMin(SoftMin(skull(p), cheek(p), .03f), muzzle(p), .018f)), all = p => SoftMin(Sitting.Body(p), head(p), .016f);

    public static Creature Make(float coarse)
    {
        var dog = new Creature(coarse, V(0, .215f, .008f), neck: .206f);
        dog.Joint("Tail", V(0, .045f, -.085f));
        dog.Joint("EarUp", V(-.050f, .310f, .004f), Creature.Head);
        dog.Joint("EarDown", V(.050f, .314f, .004f), Creature.Head);
        dog.Joint("Tongue", V(0, .218f, .080f), Creature.Head);

        var on = all.On();
        Vector3 At(float x, float y) => Creature.Front(all, x, y);
        // Each marking takes the smallest of several terms, which is positive only where all of
        // them are: the cream blaze needs z above .01, y above .262 and x within .012 of the
        // middle.
        dog.OnSkin(draft => draft.Append(Creature.Skin(draft.Coarse, all, low, high, p => fur * Lerp(.84f, 1.05f, Smooth(.02f, .3f, p.Y))))
            .Append(Creature.Marking(draft.Coarse, head, p => MathF.Min(p.Z - .045f, .046f - (p - V(0, .233f, .072f)).Length()), low with { Y = .18f }, high, muzzleColour, .0030f))
            .Append(Creature.Marking(draft.Coarse, head, p => MathF.Min(MathF.Min(p.Z - .01f, p.Y - .262f), .012f - MathF.Abs(p.X)), low with { Y = .25f }, high, cream))
            .Append(Sitting.Bib(draft.Coarse, cream)));
        dog.OnSkin(draft => Sitting.Toes(draft, on, Hex("B98A5A")));

        // The ear starts inside the skull, below its joint, so twitching opens no gap.
        dog.On(EarUp, draft => Creature.Ear(draft, V(-.046f, .304f, .008f), V(-.080f, .388f, 0), V(-.25f, 0, 1), .031f, fur, Hex("E39A86")));
        dog.On(EarDown, draft => draft.Tube([V(.042f, .318f, .006f), V(.072f, .346f, .008f), V(.098f, .330f, .020f), V(.104f, .296f, .030f)], t => Lerp(.020f, .025f, t) * Creature.Tip(t), Hex("8A5424"), 9, 20, .32f));
        dog.On(Creature.Head, draft => draft.Bead(At(0, .251f) + V(0, 0, .001f), V(.0135f, .0095f, .0085f), Creature.Ink, 12));
        dog.On(Creature.Head, Stuff.Drawn, draft =>
        {
            foreach (float x in Creature.Sides)
            {
                draft.Stroke(on, .0036f, Creature.Ink, .3f, .0030f, At(0, .240f), At(x * .003f, .2265f), At(x * .014f, .2225f), At(x * .025f, .2290f));
                draft.Stroke(on, .0048f, Hex("9C5F2A"), .4f, .0016f, At(x * .022f, .298f), At(x * .033f, .304f), At(x * .046f, .298f));
            }
        });
        dog.On(Tongue, draft => draft.Bead(At(0, .2185f) + V(0, -.006f, .001f), V(.0095f, .0135f, .0045f), Hex("E87A6C"), 12));
        dog.Eyes(on, x => At(x * .034f, .276f), .0138f);

        dog.On(Creature.Body, draft =>
        {
            Sitting.Collar(draft, Hex("C8371F"), .0095f);
            Creature.Ear(draft, Creature.Front(Sitting.Body, 0, .190f) + V(0, 0, .006f), Creature.Front(Sitting.Body, 0, .118f) + V(0, 0, .008f), Vector3.UnitZ, .038f, Hex("C8371F"), Hex("D9482C"), 0);
        });
        // Subtracting .016 from the distance swells the body, which lifts the leaf clear of the
        // scarf.
        dog.On(Creature.Body, draft => draft.Leaf(((Field)(p => Sitting.Body(p) - .016f)).On(), V(0, .146f, .2f), .020f, 0, Hex("F7DC9A")));

        dog.On(Tail, draft => draft.Tube([V(0, .035f, -.080f), V(.020f, .060f, -.130f), V(.045f, .120f, -.135f), V(.050f, .150f, -.100f), V(.040f, .140f, -.075f)],
            t => Lerp(.020f, .016f, t) * Creature.Tip(t), fur, 9, 24, paint: t => t > .78f ? cream : fur * Lerp(.88f, 1, t)));
        return dog;
    }

    public static void Move(Gait gait)
    {
        gait.Turn(Creature.Head, 2 * gait.Wave(2), 6 * gait.Wave(1), 6 * gait.Wave(1, .3f));
        gait.Turn(Tail, roll: 16 * gait.Wave(12));
        // At share .6 the ear twitches by 10 degrees; .012 later about 3.7 are left.
        gait.Turn(EarUp, roll: 10 * gait.Once(.6f, .012f));
        gait.Turn(EarDown, roll: 3 * gait.Wave(4));
        gait.Turn(Tongue, pitch: 8 * gait.Wave(8));
    }
}
