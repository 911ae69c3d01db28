/*
 * Lays out a grid of figures and sets a camera that takes in just this grid. Play opens the
 * archives, makes the light, calls the subclass's Show for each place and then waits a second;
 * Show gets its figure from Bring.
 */
using System.Numerics;
using Game;
using Game.General;
using Ginkgo;

namespace Flows;

/// <summary>Many people on one picture, in rows.</summary>
public abstract class PeopleSheet(int columns, int rows) : Flow
{
    const float Wide = .34f, High = .80f, Distance = 12;

    public override async Task Play(Player player)
    {
        Game.Gallery.OpenArchives();
        RoleModelManager.CreateRoleLight();
        // The camera is turned by 180 degrees, so a larger x lies further left: of 10 columns, the
        // first stands at 1.53 and the last at -1.53.
        for (var i = 0; i < columns * rows; i++)
            Show(i, new((columns / 2f - .5f - i % columns) * Wide, -(i / columns) * High, 0));
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, .37f - (rows - 1) / 2f * High, Distance);
        camera.Transform.LocalEulerAngles = new(0, 180, 0);
        // The view is rows * High tall at this distance: 4 rows make 3.2 units at 12, about 15.2
        // degrees.
        camera.FieldOfView = 2 * MathF.Atan(rows * High / 2 / Distance) * 180 / MathF.PI;
        camera.ClearColor = Color.Parse("#173F3B");
        await player.Wait(1);
    }

    /// <summary>Puts somebody in the place of this number, if anybody is to be there.</summary>
    protected abstract void Show(int number, Vector3 place);

    protected static ModelContainer Bring(int sex, Vector3 place)
    {
        var container = AssetManage.Instance.LoadSceneObject("RoleContainer")!;
        var figure = new ModelContainer(container, place, isNeedCamera: false) { Shadow = true };
        figure.ChangeRole(sex, sit: false);
        return figure;
    }
}
