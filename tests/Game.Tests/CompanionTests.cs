/*
 * Holds packed tables and models against what players are shown: outfits of companions, chances of
 * machines, and eyelids that close. xUnit makes a new instance for each test case, so the
 * constructor gives each a scene just reset and the archives opened. The tables behind
 * DataManager.Instance outlive a test, and a test that changes a row has to put it back. The test
 * of the lids poses a figure, takes the moved corners from PosedBones and leaves the question of
 * what hides what to IsBehind.
 */
using System.Numerics;
using Game;
using Game.Data;
using Game.General;
using Ginkgo;
using Newtonsoft.Json.Linq;
using Practice.Accounts;
using Quorvel.Stage.Avatar;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>The companions at the table are those of the portraits.</summary>
public sealed class CompanionTests
{
    public CompanionTests()
    {
        Scene.Reset();
        Scene.Open();
        ComponentType.Register(typeof(Main).Assembly);
        Gallery.OpenArchives();
    }

    [Fact]
    public void Every_portrait_has_a_figure_of_its_own()
    {
        var clothes = DataManager.Instance.RoleClothesTable;
        // Read straight from the archive; an id that occurs twice makes ToDictionary throw and so
        // fails the test as well.
        var figures = new TableFiles(name => ArchiveTable.Find<TextAsset>(name)?.Bytes).Read<RoleFigureData>().ToDictionary(row => row.id);
        var looks = new HashSet<string>();
        foreach (var role in DataManager.Instance.RoleTable.Values.Where(role => !role.create))
        {
            Assert.True(figures.TryGetValue(role.id, out var figure), $"{role.nameF} has no figure");
            var ids = JArray.Parse(figure.clothes).Values<int>();
            var worn = ids.Select(id => clothes[id]).ToArray();
            // Pieces with a baseModelId of 0 don't count here; all others have to agree on one
            // sex, and at least one such piece is needed.
            Assert.Single(worn.Select(piece => piece.baseModelId).Where(sex => sex != 0).Distinct());
            Assert.Equal(worn.Length, worn.DistinctBy(piece => piece.mountpoint).Count());
            // Entries are parted by commas, with the slider's name before the colon:
            // "Pelvis_Size:1" is checked as "Pelvis_Size". An empty shape has no entries and
            // passes.
            Assert.All(figure.shape.Split(',', StringSplitOptions.RemoveEmptyEntries), slider =>
                Assert.True(Enum.TryParse<BodyPart>(slider.Split(':')[0], out _), slider));
            // Sorted, so that the same clothes in another order are still the same look. Sliders
            // don't count: two roles that differ only in shape fail.
            Assert.True(looks.Add(string.Join(',', ids.Order())), $"{role.nameF} looks like somebody else");
        }
    }

    [Fact]
    public void Each_machine_gives_things_as_often_as_its_book_says()
    {
        const int Draws = 100_000;
        foreach (var machine in DataManager.Instance.EggTable.Values.Where(machine => machine.dropPools != ""))
        {
            // Seeded with the machine's id, so that every run draws the same things and a failure
            // can be repeated.
            var random = new Random(machine.id);
            var things = Reward.ReadAll(machine.dropPools);
            var book = ViewHandBook.GetData(machine.id);
            var drawn = Enumerable.Range(0, Draws).Select(_ => random.Pick(things)).CountBy(thing => (thing.Type, thing.Id)).ToDictionary();
            Assert.Equal(things.Count, book.Count);
            foreach (var entry in book)
            {
                // A chance of "25.00%" promises 25,000 of the 100,000 draws and may miss by 5 *
                // √25,000, some 790. The root is about the usual scatter of such a count, so five
                // of them leave room for chance but not for a wrong weight. What was never drawn
                // counts as 0.
                var promised = double.Parse(ViewHandBook.ChanceOf(entry, book).TrimEnd('%')) / 100 * Draws;
                Assert.Equal(promised, drawn.GetValueOrDefault((entry.Item.m_Type, entry.Item.m_Id)), 5 * Math.Sqrt(promised));
            }
        }
    }

    /// <summary>What is told of a chance needn't be what draws go by.</summary>
    [Fact]
    public void The_book_says_the_chances_that_are_meant_for_it()
    {
        const int Machine = 2;
        var machine = DataManager.Instance.EggTable[Machine];
        var pool = machine.dropPools;
        // The book goes by weight2 where there is one and by weight otherwise: 1 and 3 make 25%
        // and 75%, while the weights 5 and 3 would make 62.5% and 37.5%.
        machine.dropPools = """[{"type":2,"id":2,"num":1,"weight":5,"weight2":1},{"type":4,"id":10405,"num":1,"weight":3}]""";
        var book = ViewHandBook.GetData(Machine);
        // The row is shared with other tests, so the pool goes back before the assertion, which
        // throws when it fails.
        machine.dropPools = pool;
        Assert.Equal(["25.00%", "75.00%"], book.Select(entry => ViewHandBook.ChanceOf(entry, book)));
    }

    /// <summary>
    /// Lids belong to the body, the iris to the face:
    /// closed lids have to meet and to lie before all of it, laughing too.
    /// </summary>
    [Theory]
    [InlineData(Man, "m_")]
    [InlineData(Woman, "f_")]
    public void Closed_lids_meet_before_the_iris(int sex, string prefix)
    {
        var figure = new ModelContainer(AssetManage.Instance.LoadSceneObject("RoleContainer")!, default, isNeedCamera: false);
        figure.ChangeRole(sex, sit: false);
        // Hair that leaves the eyes free: what lies below hair is left out.
        figure.RefreshClothData("", [new(0, sex * 1000 + 15)], ModelContainer.FigureLayer);
        var bones = new PosedBones(figure.Role!.GetComponent<Rig>()!);
        Mesh MeshOf(EquipType place) => figure.GetTarget(place)!.Find<SkinnedMeshRenderer>("Mesh")!.Mesh!;
        // Where the lids meet lie the lashes.
        Mesh[] covers = [figure.Role.Find<SkinnedMeshRenderer>("Body")!.Mesh!, MeshOf(EquipType.Eye_L)];

        foreach (var size in (float[])[0, 1])
        {
            foreach (var (clip, at) in (ReadOnlySpan<(string, float)>)[("Stand_Standby_01", 0), ("Stand_Win_01", .28f)])
            {
                foreach (var slider in (string[])["Eyes_Size", "UpperEyelid_Y_Position", "LateralCanthus_Y_Position"])
                    figure.SetRenderValue(slider, size);
                figure.Role.GetComponent<Animator>()!.Play(prefix + clip, at);

                var upper = figure.Role.Transform.FindDescendant("ShangYanPi_L_blink_ctrl")!;
                var lower = figure.Role.Transform.FindDescendant("XiaYanPi_L_blink_ctrl")!;
                // Has to be measured before Set(1) closes the lids, as the gap allowed below
                // depends on it.
                var open = upper.Position.Y - lower.Position.Y;
                new EyeBlinkController(upper, lower, .9f).Set(1);
                // A tenth of the open gap may remain, but .0005 is allowed in any case: .008
                // leaves .0008, .004 still leaves .0005. The lids may overlap by .001.
                Assert.InRange(upper.Position.Y - lower.Position.Y, -.001f, Math.Max(.0005f, open * .1f));

                var head = figure.Role.Transform.FindDescendant("Bip001 Head")!;
                // Takes back the head's rotation, so that X and Y span the picture seen from ahead
                // and Z is depth, as IsBehind expects. The head's position can stay in, since iris
                // and covers are moved alike.
                var face = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(head.Rotation));
                Vector3[] FromAhead(Mesh mesh) => [.. bones.Move(mesh).Select(corner => Vector3.Transform(corner, face))];
                var surfaces = covers.Select(cover => (cover.Corners, Places: FromAhead(cover))).ToArray();
                Assert.All(FromAhead(MeshOf(EquipType.Pupil_L)), corner => Assert.True(
                    surfaces.Any(surface => IsBehind(corner, surface.Corners, surface.Places)),
                    $"the iris is seen in {clip} with sliders at {size}: {corner}"));
            }
        }
    }

    /// <summary>Whether a surface lies before a point, seen from ahead.</summary>
    static bool IsBehind(Vector3 point, ushort[] corners, Vector3[] surface)
    {
        // Three corners in a row make a triangle; it is shifted so that the point lies at the
        // origin.
        for (var i = 0; i < corners.Length; i += 3)
        {
            Vector3 a = surface[corners[i]] - point, b = surface[corners[i + 1]] - point, c = surface[corners[i + 2]] - point;
            // The point's shares in the triangle, as it is seen.
            float u = b.X * c.Y - b.Y * c.X, v = c.X * a.Y - c.Y * a.X, w = a.X * b.Y - a.Y * b.X;
            // Shares of one sign mean that the point lies inside; triangles turned away have
            // negative ones and are passed over, as are those without area. The last sum compares
            // depth: with a = (-1, -1, 1), b = (1, -1, 1), c = (0, 1, 1) the shares are 1, 1, 2
            // and the sum is 4, so the surface lies before the point. With Z at -1 it is -4, and
            // the surface lies behind.
            if (MathF.Min(u, MathF.Min(v, w)) >= 0 && u + v + w > 0 && u * a.Z + v * b.Z + w * c.Z >= 0)
                return true;
        }
        return false;
    }
}
