/*
 * Turns a Pet into what the game stores: a skeleton, a mesh and two clips. The constructor runs
 * the pet's Make and derives the skeleton from the creature's joints in their order, so joint
 * numbers and node numbers are the same. Clips samples poses through MoveAt, which calls the pet's
 * Move, and the private Make turns them into tracks. Mesh scales the creature's drawings in place,
 * so call it once per PetMaker.
 */
using Packer.Figures.Output;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>Makes skeleton, mesh and clips of a pet.</summary>
public sealed class PetMaker
{
    public const string Idle = "Standby", Greeting = "Show";

    /// <summary>
    /// The first two are seconds, but Blink is a share of the idle clip: .016 * 8 gives .128
    /// seconds.
    /// </summary>
    const float IdleLength = 8, GreetingLength = 1.6f, Blink = .016f;

    readonly Creature creature;
    readonly Pet pet;

    public PetMaker(string name, Pet pet, float coarse = 1)
    {
        (this.pet, creature) = (pet, pet.Make(coarse));
        // Joints hold absolute places, nodes need offsets from their parent. Plain subtraction is
        // enough because no node is rotated: a joint at y = .230 under one at .040 gets .190.
        Skeleton = new(name, [.. creature.Joints.Select(joint => new SkeletonNode(joint.Name, joint.Parent,
            Units.Point(joint.Place - (joint.Parent < 0 ? default : creature.Joints[joint.Parent].Place)) * Units.PetSize, Quaternion.Identity, Vector3.One, IsBone: true))]);
    }

    public Skeleton Skeleton { get; }

    public Mesh Mesh()
    {
        foreach (var part in creature.Parts)
            part.Draft.Each((ref v) => v.Place *= Units.PetSize);
        return MeshMaker.Make(Skeleton.Name, Skeleton, creature.Parts);
    }

    public IEnumerable<AnimationClip> Clips()
    {
        yield return Make(Idle, IdleLength, share =>
        {
            var gait = MoveAt(share);
            // The two blinks begin at 1.76 and 5.68 seconds.
            Smile(gait, share is > .22f and < .22f + Blink or > .71f and < .71f + Blink);
            return gait;
        });
        // Two little jumps with laughing eyes, and on into the idle movement.
        yield return Make(Greeting, GreetingLength, share =>
        {
            var gait = MoveAt(0);
            // The sine touches zero at shares 0, .45 and .91, which gives two arcs; the fade from
            // .8 to 1 takes away the start of a third. low is high when the pet is near the
            // ground, and squashes it there. Both are 0 at either end, so the greeting starts and
            // stops in the idle clip's first pose.
            float jump = MathF.Abs(MathF.Sin(share * 2.2f * MathF.PI)) * Smooth(1, .8f, share) * Smooth(0, .05f, share), low = Smooth(.25f, 0, jump) * Smooth(0, .05f, share) * Smooth(.95f, .8f, share);
            gait.Shift(Creature.Root, V(0, .055f * jump, 0));
            gait.Scale(Creature.Root, V(1 + .07f * low, 1 - .10f * low, 1 + .07f * low));
            Smile(gait, share is > .04f and < .9f);
            return gait;
        });
    }

    Gait MoveAt(float share)
    {
        var gait = new Gait(creature.Joints.Count, share);
        float breath = gait.Wave(3);
        gait.Scale(Creature.Body, V(1 + .008f * breath, 1 + .012f * breath, 1 + .010f * breath));
        pet.Move(gait);
        return gait;
    }

    /// <summary>Open eyes and smiling ones are two drawings; one of them is as small as a point.</summary>
    void Smile(Gait gait, bool smiles)
    {
        gait.Scale(creature.Awake, new(smiles ? .001f : 1));
        gait.Scale(creature.Smiling, new(smiles ? 1 : .001f));
    }

    AnimationClip Make(string name, float length, Func<float, Gait> at)
    {
        int frames = (int)(length * Time.FramesPerSecond);
        // There is one time more than there are frames, so that both 0 and the full length get a
        // key, even if the cast dropped a fraction.
        float[] times = [.. Enumerable.Range(0, frames + 1).Select(i => length * i / frames)];
        var played = times.Select(time => at(time / length)).ToArray();
        var tracks = new List<ClipTrack>();
        foreach (var (joint, node) in Skeleton.Nodes.Index())
        {
            tracks.Add(Keys.Turns(node.Name, times, played.Select(gait => gait[joint].Turn)));
            // Position tracks hold the node's rest position plus the shift, not the shift alone.
            tracks.Add(Keys.Thin(node.Name, ClipValue.Position, times, [.. played.Select(gait => new Vector4(node.Position + Units.Point(gait[joint].Shift) * Units.PetSize, 0))], Keys.ShiftError * Units.PetSize));
            tracks.Add(Keys.Thin(node.Name, ClipValue.Scale, times, [.. played.Select(gait => new Vector4(gait[joint].Scale, 0))], Keys.TurnError));
        }
        return new(name, length, name == Idle, [.. tracks]);
    }
}
