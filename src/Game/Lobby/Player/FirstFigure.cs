using Game.Data;
using Game.General;
using Quorvel.Core.Tasks;

namespace Game.Hall;

/// <summary>
/// Draws a dressed figure, with the player's pet, where nobody sees it. The program's first one takes long, at its very first start
/// some seconds: shaders are made when something is drawn with them.
/// </summary>
static class FirstFigure
{
    /// <summary>A frame with a single surface that takes so many seconds has made shaders.</summary>
    const float Long = .08f;

    static bool isDrawn;

    /// <summary>Draws it when the old scene is covered.</summary>
    public static async Task DrawBehindLoading()
    {
        await TaskEx.WaitUntil(() => IL_UILoading.HasCleared);
        await Draw();
    }

    public static async Task Draw()
    {
        if (isDrawn)
            return;
        isDrawn = true;

        var slot = RoleModelManager.NewContainer(isNeedCamera: true);
        var figure = RoleModelManager.Get(slot)!;
        figure.ChangeRole(LocalPlayerData.player is { CreateRoleId: > 0 and var sex } ? sex : Gender.Man, sit: false);
        figure.RefreshClothData("", null, ModelContainer.FigureLayer);
        figure.RefreshPet();
        figure.Shadow = figure.ChooseEffect = true;
        var surfaces = figure.Container!.GetComponentsBelow<Renderer>().Where(surface => surface.Enabled).ToList();
        surfaces.ForEach(surface => surface.Enabled = false);
        await Task.Yield();

        // The first surface tells whether shaders have to be made.
        // Then the others come one by one, so that what the player sees goes on moving.
        var begin = Scene.Current.Time.RealNow;
        foreach (var surface in surfaces)
        {
            surface.Enabled = true;
            Scene.Current.Screen.IsAwaited = true;
            if (surface == surfaces[0] || Scene.Current.Time.RealNow - begin > Long)
                await Task.Yield();
        }

        await Task.Yield();
        RoleModelManager.DelContainer(slot);
    }
}
