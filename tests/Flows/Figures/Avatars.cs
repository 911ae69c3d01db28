using System.Numerics;
using Game;
using Game.General;
using Ginkgo;

namespace Flows;

/// <summary>Eight figures with different hair, clothes, colours and sliders, and two faces from close by.</summary>
public sealed class Avatars : Flow
{
    const int Seed = 7;
    const float Spacing = .3f;

    /// <summary>Sex, hair colour, skin, eyes, standing clip, and what is worn, by the rows of the clothing table.</summary>
    static readonly (int Sex, string Hair, string Skin, string Eye, string Clip, int[] Clothes)[] people =
    [
        (2, "3A2831FF", "FFECDDFF", "FFFFFFFF", "f_Stand_Standby_01", [2003, 2102, 2301, 2401, 2516]),
        (2, "2C2230FF", "FFFFFFFF", "FFFFFFFF", "f_Stand_Standby_02", [2011, 2611, 2212, 2415]),
        (1, "9A9694FF", "F8DEBDFF", "FFFFFFFF", "m_Stand_Standby_01", [1014, 1611, 1211, 1413, 1512]),
        (1, "3A2831FF", "FFEDEDFF", "4A7A5AFF", "m_Stand_Standby_03", [1011, 1102, 1212, 1316, 1403, 1515]),
        (2, "5A3628FF", "EAB9A0FF", "3A6A9AFF", "f_Stand_Standby_03", [2001, 2113, 2313, 2411]),
        (1, "2C2230FF", "DE926CFF", "FFFFFFFF", "m_Stand_Standby_01", [1015, 1103, 1312, 1402, 1511]),
        (2, "7A3A24FF", "FFD7A8FF", "FFFFFFFF", "f_Stand_Standby_02", [2013, 2112, 2214, 2312, 2403, 2513]),
        (1, "4A2E28FF", "FFECDDFF", "6A5A9AFF", "m_Stand_Standby_03", [1013, 1104, 1216, 1301, 1414]),
    ];

    public override async Task Play(Player player)
    {
        Game.Gallery.OpenArchives();
        var random = new Random(Seed);
        RoleModelManager.CreateRoleLight();
        for (var i = 0; i < people.Length; i++)
            Place(people[i], new((i - 3.5f) * Spacing, 0, 0), random);
        AddCamera(new(0, 0, 1, .62f), new(0, .36f, 0), distance: 8, height: .86f);
        AddCamera(new(0, .62f, .5f, .38f), new(-3.5f * Spacing, .61f, 0), distance: 1.5f, height: .20f);
        AddCamera(new(.5f, .62f, .5f, .38f), new(-.5f * Spacing, .645f, 0), distance: 1.5f, height: .20f);
        await player.Wait(1);
    }

    static void Place((int Sex, string Hair, string Skin, string Eye, string Clip, int[] Clothes) person, Vector3 place, Random random)
    {
        var figure = new ModelContainer(AssetManage.Instance.LoadSceneObject("RoleContainer")!, place, isNeedCamera: false);
        var parts = Enum.GetNames<BodyPart>().Where(name => name != "Height");
        var sliders = string.Join(",", parts.Select(name => $"\"{name}\":{random.Next(11) / 10f:0.0}"));
        var data = $$"""{ {{sliders}}, "Color_Hair":"{{person.Hair}}", "Color_Body":"{{person.Skin}}", "Color_Eye":"{{person.Eye}}" }""";
        figure.ChangeRole(person.Sex, sit: false);
        figure.RefreshModelData(data);
        figure.RefreshClothData(data, [.. person.Clothes.Select(id => new ClothMsg(0, id))], ModelContainer.FigureLayer);
        _ = figure.RoleAnim!.Play(person.Clip);
    }

    static void AddCamera(Rect viewport, Vector3 target, float distance, float height)
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = target + new Vector3(0, .02f, 1) * distance;
        camera.Transform.LookAt(target);
        camera.Viewport = viewport;
        camera.FieldOfView = 2 * MathF.Atan(height / 2 / distance) * 180 / MathF.PI;
        camera.ClearColor = Color.Parse("#173F3B");
    }
}
