/*
 * Fills a sheet of 40 places with people drawn by chance. PeopleSheet calls Show for each number,
 * and Show draws body sliders, colours, clothes and a turn, then starts a standby animation. One
 * Random with a fixed seed serves all draws, so the same tables give the same people on each run.
 * A draw that is added, dropped or moved changes everybody after it.
 */
using System.Numerics;
using Game;
using Game.General;

namespace Flows;

/// <summary>Forty people as chance makes them, with shapes, colours and clothes from everything there is: none may look wrong.</summary>
public sealed class Crowd() : PeopleSheet(columns: 10, rows: 4)
{
    const int Seed = 1;

    static readonly string[] skins = ["DE926CFF", "EAB9A0FF", "FFD7A8FF", "FFEDEDFF", "FFFFFFFF", "FFECDDFF", "F8DEBDFF"];
    static readonly string[] hairs = ["1F1F1FFF", "3A2831FF", "5A3628FF", "7A3A24FF", "9A9694FF", "C98A33FF", "50A0E0FF"];

    /// <summary>What nobody goes without, by place.</summary>
    static readonly EquipType[] always = [EquipType.Hair, EquipType.Shoe, EquipType.Trouser];

    /// <summary>What only some wear.</summary>
    static readonly EquipType[] perhaps =
    [
        EquipType.Coat, EquipType.Shirt,
        .. Enum.GetValues<EquipType>().Where(place => place > EquipType.Shoe && place < EquipType.Total),
    ];

    readonly Random random = new(Seed);

    protected override void Show(int number, Vector3 place)
    {
        var sex = 1 + number % 2;
        var figure = Bring(sex, place);
        string Any(string[] texts) => texts[random.Next(texts.Length)];
        var parts = Enum.GetNames<BodyPart>().Where(name => name != "Height");
        // Height gets no slider. The others go in steps of a tenth from 0.0 to 1.0: a draw of 7
        // gives 0.7.
        var sliders = string.Join(",", parts.Select(name => $"\"{name}\":{random.Next(11) / 10f:0.0}"));
        var data = $$"""{ {{sliders}}, "Color_Hair":"{{Any(hairs)}}", "Color_Body":"{{Any(skins)}}", "Color_Eye":"FFFFFFFF" }""";
        figure.RefreshModelData(data);
        var rows = DataManager.Instance.RoleClothesTable.Values.Where(row => row.baseModelId == 0 || row.baseModelId == sex)
            .ToLookup(row => (EquipType)row.mountpoint);
        // Slots without clothes for this sex drop out, since ElementAt would throw on an empty
        // group. The query is lazy and draws while it runs, so it has to be enumerated just once.
        var worn = always.Concat(perhaps.Where(_ => random.Next(3) == 0)).Where(rows.Contains)
            .Select(slot => rows[slot].ElementAt(random.Next(rows[slot].Count())));
        figure.RefreshClothData(data, [.. worn.Select(row => new ClothMsg(0, row.id))], ModelContainer.FigureLayer);
        figure.Role!.Transform.LocalEulerAngles = new(0, random.Next(-40, 40), 0);
        _ = figure.RoleAnim!.RandomPlay(AnimType.Stand_Standby, isStayStandby: true);
    }
}
