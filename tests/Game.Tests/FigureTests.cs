/*
 * Tries the packed figures in motion: how skin and clothes stretch, what is worn, what sliders do,
 * and how clips, blinking, glances, pinned hands and pets play together. Time passes only through
 * Run, which moves a stepped clock and the frame loop on by the same amount, so a test sets
 * something going, runs some seconds and looks at the bones. Make gives a figure that wears
 * nothing until RefreshClothData is called. Scene and Application.Clock are shared by the whole
 * process; the constructor sets them up and Dispose puts them back.
 */
using System.Numerics;
using Game;
using Game.Fight;
using Game.General;
using Ginkgo;
using Quorvel.Stage.Avatar;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>The people of the game as they are packed: bodies, clothes, sliders and movements.</summary>
public sealed class FigureTests : IDisposable
{
    /// <summary>
    /// A wide sleeve is drawn out by a hand's length when the arm reaches over the table;
    /// a corner on a wrong bone is much further away.
    /// </summary>
    const float MostStretch = .18f * MetresToUnits, MetresToUnits = .63f / 1.52f;

    readonly SteppedClock clock = new(new(2026, 10, 24, 19, 30, 0, TimeSpan.Zero));
    readonly FrameLoop loop;

    /// <summary>
    /// The loop is made only after the scene is reset and the clock replaced, so that whatever it
    /// takes from either belongs to this test.
    /// </summary>
    public FigureTests()
    {
        Scene.Reset();
        Application.Clock = clock;
        loop = new();
        ComponentType.Register(typeof(Main).Assembly);
        Gallery.OpenArchives();
    }

    /// <summary>
    /// Application.Clock is static: left in place, the stepped clock would stand still for whatever
    /// runs next.
    /// </summary>
    public void Dispose()
    {
        Application.Clock = TimeProvider.System;
        Scene.Reset();
    }

    // ---- Bodies and clothes

    [Theory]
    [InlineData(Man)]
    [InlineData(Woman)]
    public void Skin_and_clothes_hold_together_whatever_the_sliders_and_movements(int sex)
    {
        var figure = Make(sex);
        var bones = new PosedBones(figure.Role!.GetComponent<Rig>()!);
        // Many rows can share one mesh, so Distinct below leaves each to be measured once. The
        // meshes needn't be worn, since PosedBones moves any of them with the bones of this
        // figure.
        var clothes = DataManager.Instance.RoleClothesTable.Values.Where(row => row.baseModelId == sex)
            .Select(row => AssetManage.Instance.LoadSceneObject(row.model)!.Find<SkinnedMeshRenderer>("Mesh")!.Mesh!);
        Mesh[] meshes = [figure.Role.Find<SkinnedMeshRenderer>("Body")!.Mesh!, .. clothes.Distinct()];
        // A corner's shares in its bones are packed as bytes, with 255 as the whole. With any
        // other sum the corner would not follow its bones fully, or too far.
        Assert.All(meshes, mesh =>
            Assert.DoesNotContain(mesh.Vertices, vertex => BitConverter.GetBytes(vertex.Shares).Sum(share => share) != 255));

        var random = new Random(sex);
        // Four settings: all sliders at 0, all at 1, each anywhere between, and each at one end or
        // the other. The function is called anew for each slider, so in the last two the sliders
        // differ from each other. The seed makes a failure come back in the next run.
        foreach (var place in (Func<float>[])[() => 0, () => 1, random.NextSingle, () => random.Next(2)])
        {
            foreach (var part in Enum.GetNames<BodyPart>())
                figure.SetRenderValue(part, place());
            foreach (var clip in (string[])["Stand_Standby_01", "Stand_Show_01", "Card_Sit_Playcard_single_01", "Card_Sit_Win_01"])
            {
                figure.Role.GetComponent<Animator>()!.Play((sex == Man ? "m_" : "f_") + clip, .5f);
                // The limit is about .075 units, which is .18 * .63 / 1.52. Sliders that lengthen
                // a limb use up a part of it too, as the length is compared with the mesh at rest.
                Assert.All(meshes, mesh =>
                    Assert.True(StretchOf(mesh, bones.Move(mesh)) < MostStretch, $"{mesh.Name} has spikes in {clip}"));
            }
        }
    }

    /// <summary>How much the edge grows that grows most.</summary>
    static float StretchOf(Mesh mesh, Vector3[] moved)
    {
        var rest = PosedBones.AtRest(mesh);
        // Each corner is paired with the next of its own triangle, and the third with the first: 3
        // with 4, 4 with 5, 5 with 3. The growth is a length and not a ratio, so tiny edges that
        // double don't matter, and edges that shrink count as negative.
        return Enumerable.Range(0, mesh.Corners.Length).Max(i =>
        {
            int a = mesh.Corners[i], b = mesh.Corners[i % 3 == 2 ? i - 2 : i + 1];
            return Vector3.Distance(moved[a], moved[b]) - Vector3.Distance(rest[a], rest[b]);
        });
    }

    [Theory]
    // Nothing chosen: the house's clothes and a whole face.
    [InlineData(Woman, new int[0], EquipType.Shirt, "w_tunic_jade")]
    [InlineData(Man, new int[0], EquipType.Mouth, "m_mouth")]
    // Ids that nobody knows, and the second of two pieces for one place.
    [InlineData(Woman, new[] { 99, 2103, 2101 }, EquipType.Shirt, "w_shirt_cream")]
    // Men have no blush, whatever they are sent.
    [InlineData(Man, new[] { 2708, 1102 }, EquipType.Cheek_L, null)]
    [InlineData(Woman, new[] { 2301 }, EquipType.Shirt, "Shirt_012 Variant")]
    public void Everybody_wears_what_fits_them(int sex, int[] clothes, EquipType place, string? model)
    {
        var figure = Make(sex);
        figure.RefreshClothData("", [.. clothes.Select(id => new ClothMsg(0, id))], ModelContainer.FigureLayer);
        Assert.Equal(model, figure.GetTarget(place)?.Template);
        // Taking clothes off has to leave the hair, which is kept in a place like any garment.
        figure.TakeOff();
        Assert.Null(figure.GetTarget(EquipType.Shoe));
        Assert.NotNull(figure.GetTarget(EquipType.Hair));
    }

    // ---- Sliders

    [Fact]
    public void Sliders_give_one_figure_in_whatever_order_they_are_moved()
    {
        var random = new Random(3);
        // Tenths from 0 to 1, the same in every run because of the seed.
        var values = Enum.GetNames<BodyPart>().ToDictionary(part => part, _ => random.Next(11) / 10f);
        Assert.Equal(PoseAfter(values.Keys), PoseAfter(values.Keys.Reverse()));

        // Moves each slider to the mirrored value first, .3 by way of .7, and then to its own. A
        // slider that built on its former place instead of the figure's rest would leave a trace
        // in the pose.
        string PoseAfter(IEnumerable<string> order)
        {
            var figure = Make(Woman);
            figure.Role!.GetComponent<Animator>()!.Play("f_Stand_Standby_01");
            foreach (var part in order)
                figure.SetRenderValue(part, 1 - values[part]);
            foreach (var part in order)
                figure.SetRenderValue(part, values[part]);
            var bones = figure.Role.GetComponent<Rig>()!.Bones;
            // Rounded to a ten-thousandth of a unit, as sums in another order differ in their last
            // digits. As text, a difference shows the bone's name.
            return string.Join('\n', bones.Select(bone =>
                $"{bone.Name} {Vector3.Round(bone.Position * 1e4f)} {Vector3.Round(bone.WorldScale * 1e4f)}"));
        }
    }

    [Theory]
    [InlineData("Height", "Bip001 Head_ctrl", .92f)]
    [InlineData("Hand_Size", "Bip001 L Finger11_ctrl", .90f / 1.12f)]
    [InlineData("BigArm_Size", "Bip001 L Hand_ctrl", 1)]
    public void A_slider_takes_along_what_belongs_to_it(string slider, string node, float share)
    {
        // The share is the node's size with the slider at 0 measured by its size at 1. A share of
        // 1 means that the node must not change: the slider of the upper arm leaves the hand as
        // large as it was.
        var figure = Make(Woman);
        Assert.Equal(SizeAt(1) * share, SizeAt(0), .001f);

        float SizeAt(float value)
        {
            figure.SetRenderValue(slider, value);
            return figure.Role!.Transform.FindDescendant(node)!.WorldScale.Y;
        }
    }

    [Fact]
    public void Whoever_has_no_figure_yet_looks_like_a_woman()
    {
        Assert.Equal(FaceOf(Woman), FaceOf(0));

        static string? FaceOf(int sex)
        {
            var figure = Make(sex);
            figure.RefreshClothData("", null, ModelContainer.FigureLayer);
            return figure.GetTarget(EquipType.Mouth)?.Name;
        }
    }

    [Fact]
    public void Another_sex_gets_its_own_bones_and_no_clothes_of_the_other()
    {
        var figure = Make(Woman);
        figure.RefreshClothData("", null, ModelContainer.FigureLayer);
        // The shirt has to be gone right after the change, before anybody asks for new clothes.
        figure.ChangeRole(Man, sit: false);
        Assert.Null(figure.GetTarget(EquipType.Shirt));
        Assert.Equal(HeadOf(Make(Man)), HeadOf(figure));

        static Vector3 HeadOf(ModelContainer figure)
        {
            // Positions can be compared only in the same pose, so both figures have to play the
            // same clip, one that has to be found for either.
            Assert.True(figure.Role!.GetComponent<Animator>()!.Play("m_Stand_Standby_01"));
            return figure.Role.Transform.FindDescendant("Bip001 Head")!.Position;
        }
    }

    // ---- Movements

    [Fact]
    public void Clips_leave_the_nodes_of_the_sliders_alone()
    {
        foreach (var sex in (int[])[Man, Woman])
        {
            AnimationClip[] clips = [.. RoleAnimControll.AllNames(sex).Select(name => ArchiveTable.Find<AnimationClip>(name)!)];
            // Whoever packs another clip or drops one has to change these counts; they notice a
            // clip that got lost on the way.
            Assert.Equal(sex == Man ? 23 : 28, clips.Length);
            // Sliders and eyelids work through the nodes ending in _ctrl. A clip with a track for
            // one of these would set it anew in each frame and undo them.
            Assert.DoesNotContain(clips.SelectMany(clip => clip.Tracks), track => track.Node.EndsWith("_ctrl"));
            // Only waiting and Cardissue go round; any other clip has to come to an end.
            Assert.All(clips, clip => Assert.Equal(clip.Name.Contains("Standby") || clip.Name.Contains("Cardissue"), clip.Loops));
        }
    }

    [Fact]
    public void What_was_asked_for_last_is_played_and_leads_back_to_waiting()
    {
        var figure = Make(Woman);
        // Not awaited, as the task can go on only while Run steps the loop. The second clip is
        // asked for half a second later, while the first still plays. When the first would have
        // ended, its way back to waiting must not touch the second.
        _ = figure.RoleAnim!.RandomPlay(AnimType.Stand_Exhibition, isStayStandby: true);
        Run(.5f);
        _ = figure.RoleAnim.RandomPlay(AnimType.Stand_Win, isStayStandby: true);
        Run(6);
        Assert.True(figure.RoleAnim.IsPlaying(AnimType.Stand_Win), "the end of the first clip has cut the second one short");
        Run(6);
        Assert.True(figure.RoleAnim.IsPlaying(AnimType.Stand_Standby));
    }

    [Fact]
    public void Eyes_close_and_are_open_again_as_before()
    {
        var figure = Make(Woman);
        // With the animator off and the blinking of its own accord stopped, only the call of Blink
        // below moves the lid. The second that follows lets a blink already begun come to its end.
        figure.Role!.GetComponent<Animator>()!.Enabled = false;
        var blink = figure.Role.GetComponent<AutoBlink>()!;
        blink.isActive = false;
        Run(1);
        var lid = figure.Role.Transform.FindDescendant("ShangYanPi_L_blink_ctrl")!;
        var open = lid.Position;
        blink.Blink();
        Run(.1f);
        Assert.True(open.Y - lid.Position.Y > .004f);
        Run(.4f);
        // Compared exactly: half a second after the blink began the lid is back in its place,
        // without a remainder that could add up over many blinks.
        Assert.Equal(open, lid.Position);
    }

    [Fact]
    public void Who_looks_at_something_turns_to_it_softly_whatever_clip_plays_and_back_again()
    {
        var figure = Make(Woman);
        var animator = figure.Role!.GetComponent<Animator>()!;
        // The clip stands still, so that any turn of the head comes from Attention.
        animator.Speed = 0;
        Run(.5f);
        var head = figure.Role.Transform.FindDescendant("Bip001 Head")!;
        var attention = figure.Role.GetComponent<Attention>()!;
        var (ahead, place) = (head.Forward, head.Position + new Vector3(1, 0, 1));
        attention.Target = () => place;
        Run(.1f);
        // After three frames the turn has begun but is far from done: more than .01 and at most
        // .30, so the head neither waits nor jumps.
        Assert.InRange(Turned(), .01f, .30f);
        // Meanwhile long hair never swings into the back.
        var hair = figure.Role.Transform.FindDescendant("Hair")!;
        var chest = figure.Role.Transform.FindDescendant("Bip001 Spine1")!;
        for (var frame = 0; frame < 60; frame++)
        {
            Run(1 / 30f);
            Assert.InRange(Vector3.Dot(-hair.Up, chest.Forward), -.3f, .02f);
        }
        // Some two seconds on, the head has turned by 20 to 34 degrees and stays there.
        Assert.InRange(Turned(), .35f, .60f);
        var turned = Turned();
        // The second fade begins before the first has got anywhere. The head must keep its turn
        // through both, within .02.
        animator.CrossFade("f_Stand_Standby_03", .25f);
        animator.CrossFade("f_Stand_Standby_01", .25f);
        Run(.1f);
        Assert.Equal(turned, Turned(), .02f);
        attention.Target = null;
        Run(3);
        Assert.InRange(Turned(), 0, .01f);

        // The angle to where the head looked before it had a target. Rounding can push the product
        // slightly above 1, for which Acos gives NaN, hence the clamp.
        float Turned() => MathF.Acos(Math.Clamp(Vector3.Dot(ahead, head.Forward), -1, 1));
    }

    /// <summary>A minute at the table: the others play quickly, the player takes longer.</summary>
    [Fact]
    public void Guests_look_at_whoever_has_to_play_and_are_never_restless()
    {
        MsgDataMessage.MsgPlayerInfo person = new() { PlayerId = "guest", CreateRoleId = Woman };
        using var guest = new TableGuest(person, new SceneObject("chair").Transform);
        var attention = guest.Figure.Role!.GetComponent<Attention>()!;
        (string Name, float Seconds)[] turns = [("left", 1.3f), ("guest", 1.3f), ("right", 1.3f), ("player", 5.5f)];
        // Three of the places are equal, as the seconds are; it is the function that tells the
        // names apart. The loop below compares attention.Target with it, so Glances has to hand on
        // the very function it got.
        var faces = turns.ToDictionary(turn => turn.Name, turn => (Func<Vector3>)(() => new(turn.Seconds, 1, 1)));
        var glances = new Glances(guest, "guest", faces.GetValueOrDefault);

        // Starts as if nobody had looked anywhere for long, so that the first turn already calls
        // for a glance.
        var (looks, calm) = (0, 99f);
        // A round takes 3 * 1.3 + 5.5 = 9.4 seconds, and six of them 56.4.
        foreach (var (name, seconds) in Enumerable.Repeat(turns, 6).SelectMany(round => round))
        {
            // Whether the guest has rested is settled as the turn begins, before its own glances
            // set calm back to 0. 99 stands for a face not looked at in this turn.
            var (hasRested, seenAfter) = (calm >= 4, 99f);
            glances.Follow(name);
            for (var time = 0f; time < seconds; time += 1 / 30f)
            {
                var before = attention.Target;
                Run(1 / 30f);
                calm += 1 / 30f;
                // Only a new target counts as a look; letting go of one doesn't, nor does keeping
                // it.
                if (attention.Target != null && attention.Target != before)
                    (looks, calm) = (looks + 1, 0);
                if (attention.Target == faces[name])
                    seenAfter = Math.Min(seenAfter, time);
            }
            // A glance within a second is asked for only after four calm seconds, and not when it
            // is the guest's own turn. The player has to be looked at in each of their turns,
            // rested or not, but may wait until its end.
            Assert.True(seenAfter < 1 || !hasRested || name == "guest", $"nobody looked at {name} at once");
            Assert.True(seenAfter < seconds || name != "player", "nobody looked at the player");
        }
        // There are 24 turns, so the guest must let many pass without a new look.
        Assert.InRange(looks, 6, 15);
    }

    [Fact]
    public void A_pinned_hand_stays_where_it_is_pinned()
    {
        var figure = Make(Man);
        var place = new SceneObject("cup").Transform;
        (place.Position, place.LocalEulerAngles) = (new(-.10f, .42f, .12f), new(0, 30, 0));
        var pin = place.SceneObject.AddComponent<IKController>();
        (pin.target, pin.leftHand) = (place, true);
        figure.Role!.GetComponent<IKControllerHost>()!.controllers = [pin];
        Run(1);
        var hand = figure.Role.Transform.FindDescendant("Bip001 L Hand")!;
        Assert.True(Vector3.Distance(place.Position, hand.Position) < .001f, $"{hand.Position}");
        // The hand takes over the turn of its place as well, 30 degrees about Y.
        Assert.Equal(30, hand.EulerAngles.Y, .1f);

        // A later pin takes the hand over, even where it lets the hand go on with its clip.
        var later = place.SceneObject.AddComponent<IKController>();
        later.target = place;
        later.leftHand = true;
        later.weight = 0;
        figure.Role.GetComponent<IKControllerHost>()!.controllers = [pin, later];
        Run(1);
        // With the first pin still at work the hand would lie within .001 of the place. That it is
        // more than .01 away shows that the last pin in the array decides alone, though its weight
        // is 0.
        Assert.True(Vector3.Distance(place.Position, hand.Position) > .01f, $"{hand.Position}");
    }

    /// <summary>Other tables tell the whole way through the bones, which are theirs.</summary>
    [Theory]
    [InlineData("GD_Pet_Shoulder", "GD_Pet_Shoulder")]
    [InlineData("Bip001/Bip001 Pelvis/GD_Pet_Shoulder", "GD_Pet_Shoulder")]
    [InlineData("Bip001/Perch", "GD_Pet_Floor")]
    [InlineData("", "GD_Pet_Floor")]
    public void A_pet_has_the_place_that_its_path_ends_in_or_the_floor(string path, string place)
    {
        var figure = Make(Woman);
        // Which pet it is doesn't matter here: only the path differs between the cases.
        var model = DataManager.Instance.PetTable.Values.First().model;
        figure.SetPetModel(new() { model = model, path = path, scale = 1 }, ispaiju: false, ModelContainer.FigureLayer);
        Assert.Equal(place, figure.Pet!.Transform.Parent!.Name);
    }

    [Fact]
    public void A_pet_comes_home_from_every_flight()
    {
        var figure = Make(Woman);
        figure.SetPetModel(DataManager.Instance.PetTable.Values.First(), ispaiju: true, ModelContainer.FigureLayer);
        var pet = figure.PetAnim!.Transform;
        // Taken once before all flights, so that a small error in each would add up and be
        // noticed.
        var (home, place) = (pet.Parent, pet.LocalPosition);
        for (var seat = 0; seat < 3; seat++)
        {
            figure.OnPlayPetSkillAnim(seat);
            // One second after the start the pet hangs on another parent; at six seconds it has to
            // be back on its own, in exactly its old place and without any turn. A longer flight
            // needs longer runs here.
            Run(1);
            Assert.NotSame(home, pet.Parent);
            Run(5);
            Assert.Same(home, pet.Parent);
            Assert.Equal((place, Quaternion.Identity), (pet.LocalPosition, pet.LocalRotation));
        }
    }

    [Fact]
    public void Places_for_portraits_are_used_again()
    {
        var places = Enumerable.Range(0, 3).Select(_ => RoleModelManager.NewContainer(isNeedCamera: false)).ToArray();
        RoleModelManager.DelContainer(places[1]);
        Assert.Equal(places[1], RoleModelManager.NewContainer(isNeedCamera: false));
        // The container is destroyed without DelContainer being told. Its place counts as free all
        // the same and is given out next.
        RoleModelManager.Get(places[0])!.Container!.DestroyNow();
        Assert.Equal(places[0], RoleModelManager.NewContainer(isNeedCamera: false));
        // The manager is static, so places kept here would still be taken in later tests.
        Array.ForEach(places, RoleModelManager.DelContainer);
    }

    static ModelContainer Make(int sex)
    {
        var figure = new ModelContainer(AssetManage.Instance.LoadSceneObject("RoleContainer")!, Vector3.Zero, isNeedCamera: false);
        figure.ChangeRole(sex, sit: false);
        return figure;
    }

    void Run(float seconds)
    {
        // A part of a frame counts as a whole one: .1 seconds are 3 frames, .5 are 15. The clock
        // goes first, so that what falls due in a frame can be woken before the loop takes its
        // step.
        for (var frame = 0; frame < seconds * 30; frame++)
        {
            clock.Advance(TimeSpan.FromSeconds(1 / 30d));
            // What waits by the clock is woken on another thread.
            Thread.Sleep(1);
            loop.Step(1 / 30f);
        }
    }
}
