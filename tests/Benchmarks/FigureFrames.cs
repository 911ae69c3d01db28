using BenchmarkDotNet.Attributes;
using Game;
using Game.Fight;
using Game.General;
using Ginkgo;

namespace Benchmarks;

/// <summary>
/// What a frame costs when four people sit around the card table, each with thirteen cards:
/// the table in space under the result of a game.
/// </summary>
public class FigureFrames : WindowFrames
{
    static readonly (int Sex, int[] Clothes)[] people =
    [
        (1, [1014, 1103, 1611, 1302, 1413]),
        (2, [2015, 2615, 2515, 2415]),
        (1, [1012, 1102, 1212, 1316, 1512, 1414]),
        (2, [2002, 2103, 2216, 2301, 2402]),
    ];

    /// <summary>Whether the people move.</summary>
    [Params(true, false)]
    public bool Moves { get; set; }

    protected override void Fill()
    {
        var table = new SceneObject("table").Transform;
        foreach (var part in ArchiveTable.Find<Template>("Fight")!.Source.Transform.Children)
            part.SceneObject.Clone(table).Name = part.Name;
        Place("Desk_01", table);
        Place("Background_02", table);
        for (var seat = 0; seat < people.Length; seat++)
            Seat(people[seat], table.Find($"Player/{seat}/Role")!);
        Place("DaPaiJieMian", table);
        // Until all clips have led into each other, frames aren't alike.
        for (var i = 0; i < 60; i++)
            Draw();
        foreach (var animator in table.SceneObject.GetComponentsBelow<Animator>())
            animator.Enabled = Moves;
    }

    [Benchmark(Description = "one whole frame")]
    public override void Draw() => base.Draw();

    static void Place(string model, Transform parent) => AssetManage.Instance.LoadSceneObject(model, parent);

    static void Seat((int Sex, int[] Clothes) person, Transform place)
    {
        var guest = new TableGuest(new()
        {
            PlayerId = place.SceneObject.Path,
            CreateRoleId = person.Sex,
            CreateRoleClothing = { person.Clothes.Select(id => new MsgDataMessage.MsgClothing { Id = id }) },
        }, place);
        guest.Hold(13);
        guest.Act(AnimType.Sit_Standby_Card);
    }
}
