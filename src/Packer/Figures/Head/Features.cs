/*
 * Builds the brows, blush, nose stroke and mouth of a face as thin sheets just off the skin. Each
 * public method fills a Draft of its own with places in head units, which the shared Face adds to
 * it and ties to joints, so no method depends on another having run. Nose reads the style from the
 * face; the others take theirs as an argument.
 */
using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>Brows, cheeks, nose and mouth.</summary>
public sealed class Features(Face face, float coarse)
{
    static readonly Vector3 blush = Hex("F0705C"), lip = Hex("CC4A3C");

    /// <summary>Thick inside, fading outwards. Brows keep a dark tone of their own, whatever the hair.</summary>
    public Draft Brow(Side side, FaceStyle style, Vector3 colour)
    {
        var draft = new Draft(coarse);
        var weights = Weights.Of(face.Joints.Sides[side.Index].Brow.Index);
        Face.Sheet(draft, 18, 2, (a, b) =>
        {
            // u runs from the inner end (-1) to the outer one (1), where only 14 percent of the
            // thickness is left: .92 becomes about .13.
            float u = a * 2 - 1, thick = style.BrowThick * (1 - .86f * MathF.Pow(a, 1.5f)) * Smooth(-1.06f, -.92f, u);
            float y = style.BrowY + style.BrowArch * (1 - Sq(u - .12f)) - .45f + style.BrowSlant * u + (b - .5f) * thick;
            return face.Put(draft, side.Sign * (style.BrowX + u * style.BrowWidth), y, .10f, colour, weights);
        }, side == Side.Right);
        return draft;
    }

    public Draft Cheek(Side side, FaceStyle style)
    {
        var draft = new Draft(coarse);
        var weights = Weights.Of(face.Joints.Sides[side.Index].Cheek.Index);
        float[] reach = [0, .52f, 1], strength = [1, .55f, 0];
        draft.Grid(draft.Steps(18, 10), 2, (a, t) =>
        {
            // The rows lie at t = 0, .5 and 1, which gives rings 0, 1 and 2. Both tables need an
            // entry for each, so they change together with the row count. A blush of .34 fades to
            // .187, then to 0 at the rim.
            int ring = (int)MathF.Round(t * 2);
            float x = side.Sign * 6.9f + MathF.Cos(a * MathF.Tau) * 2.9f * reach[ring], y = 7.9f + MathF.Sin(a * MathF.Tau) * 2 * reach[ring];
            return face.Put(draft, x, y, .12f, blush, weights, style.Blush * strength[ring]);
        }, flip: true, closed: true);
        return draft;
    }

    /// <summary>One small stroke; the rest of the nose is the head's shape.</summary>
    public Draft Nose()
    {
        var draft = new Draft(coarse);
        // Lips decides the nose too: a style that switches it also changes the width and weight of
        // this stroke.
        bool female = face.Style.Lips;
        float w = female ? .78f : 1;
        face.Stroke(draft, face.Joints.Nose, female ? .36f : .44f, Face.Line * .96f, 1, 12,
            new(-w, 7.15f), new(-w * .3f, 6.75f), new(w * .4f, 6.74f), new(w, 7.10f));
        return draft;
    }

    /// <summary>
    /// The upper line hangs on the mouth, the lower one on its lower lip, the corners on their ends. What lies between them has no height
    /// until the lower lip drops.
    /// </summary>
    public Draft Mouth(FaceStyle style)
    {
        var joints = face.Joints;
        var draft = new Draft(coarse);
        float Y(float u) => style.MouthY - style.Smile * (1 - u * u);

        int Put(float u, float up, float lift, Vector3 colour, float down, Paint paint = Paint.None)
        {
            var weights = new Weights();
            // Clamped because the upper line reaches u = 1.04, where 1 - u * u would turn
            // negative. The three weights add up to 1: at u = .5 with down = 1, MouthLow gets .75
            // and the corner .25.
            float end = Clamp01(u * u);
            weights.Add(joints.Mouth.Index, (1 - end) * (1 - down));
            weights.Add(joints.MouthLow.Index, (1 - end) * down);
            weights.Add(joints.Sides[u > 0 ? 0 : 1].MouthEnd.Index, end);
            return face.Put(draft, u * style.MouthWidth, Y(u) + up, lift, colour, weights, paint: paint);
        }

        if (style.Lips)
        {
            Face.Sheet(draft, 20, 2, (a, b) =>
            {
                // The factor keeps u * u at .7396, just under the .74 below; a wider reach would
                // give Pow a negative base and so NaN.
                float u = (a * 2 - 1) * .86f;
                return Put(u, -.92f * MathF.Pow(1 - u * u / .74f, .7f) * (1 - b), .06f, lip * Lerp(1.06f, 1, b), 1, Paint.Main);
            });
            Face.Sheet(draft, 20, 1, (a, b) =>
            {
                float u = (a * 2 - 1) * .90f, bow = 1 - .42f * MathF.Exp(-u * u * 22);
                return Put(u, .52f * MathF.Pow(1 - u * u / .81f, .8f) * bow * b, .06f, lip * .92f, 0, Paint.Main);
            });
        }
        Face.Sheet(draft, 20, 4, (a, b) => Put(a * 2 - 1, 0, .07f, Hex("5E1A1C"), 1 - b));
        // The lower edge follows the lower lip by only 30 percent, so an opening mouth uncovers
        // the dark sheet below this pale one.
        Face.Sheet(draft, 16, 1, (a, b) => Put((a * 2 - 1) * .88f, 0, .09f, Hex("FFF8EE"), (1 - b) * .30f));
        Face.Sheet(draft, 16, 2, (a, b) =>
        {
            float u = (a * 2 - 1) * .74f;
            return Put(u, 0, .085f, Hex("D9675C"), 1 - b * .38f * (1 - u * u));
        });

        var line = Hex(style.Lips ? "8F2E28" : "9A4A38");
        void AddLine(float reach, float thick, float thin, float lift, float down) => Face.Sheet(draft, 22, 1, (a, b) =>
        {
            float u = (a * 2 - 1) * reach;
            return Put(u, (b - .5f) * thick * (1 - thin * u * u), lift, line, down, Paint.Main);
        });

        // Both lines run along the same curve while the mouth is shut; the slightly larger lift
        // puts the upper one in front.
        AddLine(1.04f, style.Lips ? .26f : .42f, .62f, .11f, 0);
        AddLine(1, style.Lips ? .16f : .26f, .7f, .105f, 1);
        return draft;
    }
}
