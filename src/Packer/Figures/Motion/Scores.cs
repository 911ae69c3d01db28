/*
 * Builds a figure's clips by name, as Scores whose poses come from one Poses made for the given
 * measures. All gathers them in a new dictionary and adds some for female measures only. Once,
 * Loop and Idle serve clips that ease softly throughout; where a movement needs another Ease, the
 * keys are spelled out. Times must rise from key to key, because Score.At divides by the gap
 * between neighbours. Looping clips end on the pose they begin with, so the restart shows no jump.
 */
using Packer.Figures.Body;
using static Packer.Figures.Motion.Ease;

namespace Packer.Figures.Motion;

/// <summary>All clips of a figure, both sexes from one description.</summary>
/// <remarks>
/// The game shows played cards in the right hand for 0.7 s: by then the hand has laid them down. The clips for the last two cards and the last
/// one come in place of the one for playing, so they begin with the same movement.
/// </remarks>
public sealed class Scores(Measures measures)
{
    readonly Poses p = new(measures);

    public Dictionary<string, Score> All()
    {
        var clips = new Dictionary<string, Score>
        {
            ["Stand_Standby_01"] = measures.Female ? Present() : Linger(),
            ["Stand_Standby_03"] = Sway(p.Stand),
            ["Stand_Show_01"] = Greeting(), ["Stand_Show_02"] = Bow(), ["Stand_Show_03"] = Sleeve(),
            ["Stand_Win_01"] = Rejoice(), ["Stand_Fail_01"] = Sigh(),

            ["Card_Sit_Standby_01"] = Fidget(p.Hold), ["Card_Sit_Cardissue_01"] = Fidget(p.Wait),
            ["Card_Sit_Playcard_single_01"] = Play(p.Lay, p.Hold), ["Card_Sit_Playcard_single_02"] = Play(p.Lay.Look(2, -5, -3), p.Hold.Look(-6, -4, 3)),
            ["Card_Sit_Playcard_combo_01"] = Combo(),
            ["Card_Sit_Last_two_01"] = LastCards(2), ["Card_Sit_Last_one_01"] = LastCards(1),
            ["Card_Sit_Takecard_01"] = Once((0, p.Wait), (.45f, p.PickUp), (.70f, p.PickUp), (1.25f, p.Sort(.1f)), (1.8f, p.Sort(.9f)), (2.2f, p.Sort(.3f)), (2.8f, p.Hold)),
            ["Card_Sit_Pass_01"] = new(false, (0, p.Hold, Soft), (.40f, p.Pass, Back), (1.1f, p.Pass, Soft), (1.6f, p.Hold, Soft)),
            ["Card_Sit_Win_01"] = Once((0, p.Sit), (.55f, p.SittingSalute(0)), (1.1f, p.SittingSalute(1)), (1.8f, p.SittingSalute(0)), (3.0f, p.SittingSalute(0).Breathe())),
            ["Card_Sit_Loss_01"] = Once((0, p.Sit), (.7f, p.Lose), (2.2f, p.Lose.Breathe())),

            ["Sit_Think_01"] = Once((0, p.Hold), (.6f, p.HandAtChin), (1.8f, p.HandAtChin.Look(2, 5).Breathe()), (3.0f, p.HandAtChin), (3.6f, p.Hold)),
            ["Sit_Think_02"] = Drumming(),
            ["Sit_Relax_01"] = Once((0, p.Sit), (.7f, p.LeanBack), (2.2f, p.LeanBack.Look(0, 9).Breathe()), (3.4f, p.LeanBack), (4.2f, p.Sit)),
            ["Sit_Relax_02"] = Talk(1), ["Sit_Relax_03"] = Talk(-1),
        };
        // The names added below are missing for male measures, so a lookup by index would throw
        // there.
        if (!measures.Female)
            return clips;
        // The length is that of one breath: 3.8 makes a loop of 7.6 seconds, with a glance aside
        // during the second breath.
        clips["Stand_Standby_02"] = Idle(p.HandOnHip, 3.8f);
        clips["Sit_Think_03"] = Once((0, p.Hold), (.5f, p.Sort(.2f)), (1.2f, p.Sort(1)), (1.8f, p.Sort(.5f)), (2.5f, p.Hold));
        // Look adds to the head's angles: Hold's (1, 3, -1) becomes (-11, -5, 3), chin up and
        // turned to the right.
        clips["Sit_Think_04"] = Once((0, p.Hold), (.6f, p.Hold.Look(-12, -8, 4)), (1.6f, p.Hold.Look(-12, -8, 4).Breathe()), (2.4f, p.Hold));
        // The hands are placed in metres from the floor, so they lie still on the table while the
        // chest breathes.
        clips["Sit_Relax_04"] = Once((0, p.Sit), (.6f, p.HandsTogether), (2.0f, p.HandsTogether.Look(0, 10, 3).Breathe()), (3.2f, p.HandsTogether), (3.9f, p.Sit));
        clips["Sit_Relax_05"] = Once((0, p.Sit), (.6f, p.HandsTogether.Look(6, 0)), (1.4f, p.HandsTogether.Look(-4, -8, 4)), (2.8f, p.HandsTogether.Look(-4, -8, 4).Breathe()), (3.6f, p.Sit));
        return clips;
    }

    /// <summary>
    /// Needs two keys or more, as Score.At reads a pair. An ease belongs to the key being reached,
    /// so the one on the first key has no effect.
    /// </summary>
    static Score Once(params (float, Pose)[] keys) => new(false, [.. keys.Select(key => (key.Item1, key.Item2, Soft))]);

    static Score Loop(params (float, Pose)[] keys) => new(true, [.. keys.Select(key => (key.Item1, key.Item2, Soft))]);

    static Score Idle(Pose pose, float length) =>
        Loop((0, pose), (length * .5f, pose.Breathe()), (length, pose), (length * 1.5f, pose.Breathe().Look(-1, 4, -2)), (length * 2, pose));

    /// <summary>Shows some cards, has a look at them, and is glad to see whoever comes.</summary>
    Score Present()
    {
        var score = Loop((0, p.Welcome), (1.5f, p.Welcome.Breathe(1.6f)), (3.0f, p.Welcome.Look(0, -3, -2)), (3.9f, p.Proud(0)), (4.8f, p.Proud(1)), (5.7f, p.Proud(.2f).Breathe()),
            (6.7f, p.Welcome.Look(-3, -3, 4)), (8.3f, p.Welcome.Look(-2, -2, 3).Breathe(1.6f)), (10, p.Welcome));
        // Loop leaves ShowsCards false, so it is set on a copy.
        return score with { ShowsCards = true };
    }

    /// <summary>One hand on the hip, looks around now and then, and shifts the weight.</summary>
    Score Linger()
    {
        var pose = p.HandOnHip;
        // Eases the lean instead of mirroring it: the hips go from .014 to -.002 and their roll
        // from 2.5 to 1. The legs are copied unchanged, so the feet don't slide.
        var other = pose with { Hips = pose.Hips + new Vector3(-.016f, 0, 0), HipsTurn = pose.HipsTurn + new Vector3(0, -3, -1.5f), Spine = pose.Spine + new Vector3(0, 1, 2) };
        return Loop((0, pose), (1.7f, pose.Breathe(1.6f)), (3.2f, pose), (4.3f, other.Look(0, 12, -2)), (5.9f, other.Look(0, 11, -2).Breathe(1.6f)), (7.0f, other.Look(-2, -6, 3)),
            (8.4f, other.Look(-2, -5, 3).Breathe(1.6f)), (10, pose));
    }

    /// <summary>Shifts the weight a little while waiting.</summary>
    static Score Sway(Pose pose)
    {
        // Mirrors the trunk across the figure's middle: sideways shift, yaw and roll change sign,
        // while pitch keeps its own. Stand's chest (-2, -2, -1.5) becomes (-2, 2, 1.5). Head, arms
        // and legs stay as they were.
        var other = pose with { Hips = pose.Hips with { X = -pose.Hips.X }, HipsTurn = pose.HipsTurn * new Vector3(1, -1, -1), Spine = pose.Spine * new Vector3(1, -1, -1), Chest = pose.Chest * new Vector3(1, -1, -1) };
        return Loop((0, pose), (1.7f, pose.Breathe()), (3.2f, pose), (4.6f, other.Look(0, 5, -3)), (6.2f, other.Breathe()), (7.6f, other), (9.0f, pose));
    }

    /// <summary>Sits with quiet hands; now and then the eyes go round the table.</summary>
    static Score Fidget(Pose pose) => Loop((0, pose), (1.6f, pose.Breathe()), (3.2f, pose), (4.0f, pose.Look(-6, 7, 1)), (5.2f, pose.Look(-6, 6, 1).Breathe()), (6.4f, pose));

    /// <summary>
    /// Out brings the hand up fast and lets it arrive gently; the swings between 0 and 1 then take
    /// .3 s each.
    /// </summary>
    Score Greeting() => new(false, (0, p.Composed, Soft), (.50f, p.Wave(0), Out), (.80f, p.Wave(1), Soft), (1.10f, p.Wave(0), Soft), (1.40f, p.Wave(1), Soft), (2.1f, p.Composed, Soft));

    /// <summary>
    /// The salute is reached upright before the bow starts. From 0 to 1 the spine goes from 0 to 5
    /// degrees and the head from -5 to 5.
    /// </summary>
    Score Bow() => Once((0, p.Composed), (.55f, p.StandingSalute(0)), (1.10f, p.StandingSalute(1)), (1.75f, p.StandingSalute(0)), (2.4f, p.StandingSalute(0).Breathe()), (3.1f, p.Composed));

    /// <summary>Thanks everybody, and goes on beaming for as long as a result is looked at.</summary>
    Score Rejoice() => Once((0, p.Composed), (.50f, p.StandingSalute(0)), (1.00f, p.StandingSalute(1)), (1.60f, p.StandingSalute(0)), (2.4f, p.Beaming),
        (4.0f, p.Beaming.Breathe().Look(-2, 5, 3)), (5.6f, p.Beaming.Look(0, 4, 2)), (7.2f, p.Beaming.Breathe()), (8.8f, p.Beaming), (9.6f, p.Stand));

    /// <summary>Shrugs, and then takes it with a small smile.</summary>
    Score Sigh() => Once((0, p.Stand), (.45f, p.Shrug), (1.6f, p.Shrug.Breathe()), (2.5f, p.Resigned), (4.1f, p.Resigned.Breathe()), (5.7f, p.Resigned.Look(-4, -6, 2)),
        (7.3f, p.Resigned.Breathe().Look(-4, -5, 2)), (8.6f, p.Stand));

    /// <summary>
    /// The number leads the right hand along the left sleeve, from -.02 to -.16 arm lengths and
    /// most of the way back.
    /// </summary>
    Score Sleeve() => Once((0, p.Stand), (.6f, p.SmoothSleeve(0)), (1.1f, p.SmoothSleeve(1)), (1.6f, p.SmoothSleeve(.2f)), (2.2f, p.HandOnHip), (3.2f, p.HandOnHip.Breathe()), (3.9f, p.Stand));

    /// <summary>
    /// Played puts the hand down at .64 and keeps it there until .85, which spans the moment when
    /// the cards leave the hand. LastCards shares those keys, so retiming them changes its clips
    /// too.
    /// </summary>
    Score Play(Pose lay, Pose after) => new(false, [.. Played(lay), (1.40f, after, Soft)]);

    (float, Pose, Ease)[] Played(Pose lay) => [(0, p.Hold, Soft), (.16f, p.Sort(.4f), Out), (.38f, p.Lift, Soft), (.64f, lay, In), (.85f, lay, Soft)];

    /// <summary>
    /// Has its own opening keys, so a change in Played must be repeated here by hand. The sweep
    /// starts at .66, when the hand is already on the table.
    /// </summary>
    Score Combo() => new(false, (0, p.Hold, Soft), (.18f, p.Sort(.4f), Out), (.40f, p.Lift, Soft), (.66f, p.Sweep(0), In), (1.05f, p.Sweep(1), Soft), (1.7f, p.Hold.Look(-6, -3, 3), Soft), (2.2f, p.Hold, Soft));

    /// <summary>
    /// Count raises two fingers for 2 and one finger for any other number.
    /// </summary>
    Score LastCards(int cards) => new(false, [.. Played(p.Lay), (1.30f, p.Count(cards), Out), (2.2f, p.Count(cards).Breathe(), Soft), (2.8f, p.Hold, Soft)]);

    /// <summary>
    /// At 0 the index finger is nearly straight and the little one curled (.05 and .38); at 1 they
    /// have changed over (.33 and .08). The taps are .15 s apart, with a slower change between the
    /// two bursts. With Loops off, the clip ends resting in Hold.
    /// </summary>
    Score Drumming() => Loop((0, p.Hold), (.5f, p.Drum(0)), (.65f, p.Drum(1)), (.80f, p.Drum(0)), (.95f, p.Drum(1)), (1.6f, p.Drum(0)), (1.75f, p.Drum(1)), (1.90f, p.Drum(0)), (2.6f, p.Hold)) with { Loops = false };

    /// <summary>
    /// Side must be 1 for the left neighbour or -1 for the right: its sign picks the speaking hand,
    /// and its size scales the turn of the trunk. The second number of Chat moves hand and mouth
    /// together, so the mouth closes at 0 and opens fully at 1.
    /// </summary>
    Score Talk(float side) => Once((0, p.Sit), (.6f, p.Chat(side, 0)), (1.0f, p.Chat(side, 1)), (1.4f, p.Chat(side, .2f)), (1.8f, p.Chat(side, 1)), (2.4f, p.Chat(side, 0)), (3.1f, p.Sit));
}
