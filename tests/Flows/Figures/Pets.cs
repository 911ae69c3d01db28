/*
 * Puts the pets of the table into two rows of six before a fixed camera. Play does it all: it
 * opens the archives, makes the light, places each model and then waits a second for the picture.
 */
using Game;
using Game.General;
using Ginkgo;

namespace Flows;

/// <summary>All pets, as large as in their own screens.</summary>
public sealed class Pets : Flow
{
    const int Columns = 6;

    public override async Task Play(Player player)
    {
        Game.Gallery.OpenArchives();
        RoleModelManager.CreateRoleLight();
        foreach (var (i, data) in DataManager.Instance.PetTable.Values.Index())
        {
            // A pet without a model leaves a gap, as the number still counts on.
            if (AssetManage.Instance.LoadSceneObject(data.model) is not { } pet)
                continue;
            // There are two heights, so twelve pets fit; number 12 would stand where number 6
            // does.
            pet.Transform.Position = new((Columns / 2f - .5f - i % Columns) * .72f, i / Columns == 0 ? .05f : -.78f, 0);
            (pet.Transform.LocalScale, pet.Transform.LocalEulerAngles) = (new(10), new(0, 18, 0));
            pet.SetLayer(ModelContainer.FigureLayer);
        }
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, .55f, 8);
        camera.Transform.LocalEulerAngles = new(4.5f, 180, 0);
        camera.FieldOfView = 17;
        camera.ClearColor = Color.Parse("#173F3B");
        await player.Wait(1);
    }
}
