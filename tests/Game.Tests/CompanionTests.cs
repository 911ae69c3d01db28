using System.Globalization;
using Game;
using Game.Data;
using Game.General;
using Game.Hall;
using Ginkgo;
using Newtonsoft.Json.Linq;
using Practice.Accounts;
using Quorvel.Stage.Avatar;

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
        var figures = new TableFiles(name => ArchiveTable.Find<TextAsset>(name)?.Bytes).Read<RoleFigureData>().ToDictionary(row => row.id);
        var looks = new HashSet<string>();
        foreach (var role in DataManager.Instance.RoleTable.Values.Where(role => !role.create))
        {
            Assert.True(figures.TryGetValue(role.id, out var figure), $"{role.nameF} has no figure");
            var ids = JArray.Parse(figure.clothes).Values<int>();
            var worn = ids.Select(id => clothes[id]).ToArray();
            Assert.Single(worn.Select(piece => piece.baseModelId).Where(sex => sex != 0).Distinct());
            Assert.Equal(worn.Length, worn.DistinctBy(piece => piece.mountpoint).Count());
            Assert.All(figure.shape.Split(',', StringSplitOptions.RemoveEmptyEntries), slider => Assert.True(Enum.TryParse<BodyPart>(slider.Split(':')[0], out _), slider));
            Assert.True(looks.Add(string.Join(',', ids.Order())), $"{role.nameF} looks like somebody else");
        }
    }

    [Fact]
    public void Each_machine_gives_things_as_often_as_its_book_says()
    {
        const int Draws = 100_000;
        foreach (var machine in DataManager.Instance.EggTable.Values.Where(machine => machine.dropPools != ""))
        {
            var (random, things, book) = (new Random(machine.id), Reward.ReadAll(machine.dropPools), ViewHandBook.GetData(machine.id));
            var drawn = Enumerable.Range(0, Draws).Select(_ => random.Pick(things)).CountBy(thing => (thing.Type, thing.Id)).ToDictionary();
            Assert.Equal(things.Count, book.Count);
            foreach (var entry in book)
            {
                var promised = double.Parse(ViewHandBook.ChanceOf(entry, book).TrimEnd('%'), CultureInfo.InvariantCulture) / 100 * Draws;
                Assert.Equal(promised, drawn.GetValueOrDefault((entry.Item.m_Type, entry.Item.m_Id)), 5 * Math.Sqrt(promised));
            }
        }
    }

    /// <summary>Lids belong to the body, eyes to the face: each of the faces has to be closed by them, laughing too.</summary>
    [Theory]
    [InlineData(1, "m_")]
    [InlineData(2, "f_")]
    public void Closed_lids_meet_in_every_face(int sex, string prefix)
    {
        var figure = new ModelContainer(AssetManage.Instance.LoadSceneObject("RoleContainer")!, default, isNeedCamera: false);
        figure.ChangeRole(sex, sit: false);
        foreach (var size in (float[])[0, 1])
        {
            foreach (var (clip, at) in (ReadOnlySpan<(string, float)>)[("Stand_Standby_01", 0), ("Stand_Win_01", .42f)])
            {
                foreach (var slider in (string[])["Eyes_Size", "UpperEyelid_Y_Position", "LateralCanthus_Y_Position"])
                    figure.SetRenderValue(slider, size);
                figure.Role!.GetComponent<Animator>()!.Play(prefix + clip, at);
                var (upper, lower) = (figure.Role.Transform.FindDescendant("ShangYanPi_L_blink_ctrl")!, figure.Role.Transform.FindDescendant("XiaYanPi_L_blink_ctrl")!);
                var open = upper.Position.Y - lower.Position.Y;
                new EyeBlinkController(upper, lower, .9f).Set(1);
                Assert.InRange(upper.Position.Y - lower.Position.Y, -.001f, Math.Max(.0005f, open * .1f));
            }
        }
    }
}
