using Game;
using Ginkgo;

namespace Flows;

/// <summary>Finds the way to the host's store, and takes a photo of the lobby, which the host puts among the player's pictures.</summary>
public class Photo : Flow
{
    protected virtual bool EndsAtThePhoto => true;

    public override async Task Play(Player player)
    {
        var folder = Path.Combine(Folders.Data, "pictures");
        Main.Host = new PracticeHost { Pictures = folder };
        await player.EnterLobby("銀杏茶客");
        await AskForReview(player);
        await player.Wait(2);

        // From now on each frame is drawn.
        player.TakePicture();
        var isOver = false;
        PWTool.ShowMinTips("操作過快，請稍後", canRepeat: true);
        Helper._ScreenData.ScreenShot(-1, ScreenShot.ShotType.Null, () => isOver = true);
        await player.Until(() => Scene.Current.Find("UIExplain(Clone)") is { Transform.LocalScale.X: 0 }, "a short message hides from it");
        await player.Until(() => player.Sees("PracticeSlip(Clone)/Panel/Photo"), "the host shows where the photo is");
        Expect(Directory.GetFiles(folder).Length == 1, "it is there");

        if (EndsAtThePhoto)
        {
            await player.Click("PracticeSlip(Clone)/Panel/Photo/Enter");
            await player.Until(() => !player.Sees("PracticeSlip(Clone)"), "the slip is gone");
            Expect(!isOver, "the photo can still be seen");
            return;
        }
        await player.Until(() => isOver && !HotMain.isScreenShot, "the screen is as it was");
        await player.Wait(1);
    }

    /// <summary>Nine taps on the title of the settings lead to the host's store.</summary>
    static async Task AskForReview(Player player)
    {
        const string Page = "UISetting(Clone)/Panel";
        await player.Click("UIMainInterface(Clone)/TopRightPart/Setting");
        for (var taps = 0; taps < 9; taps++)
        {
            Expect(!player.Sees("PracticeSlip(Clone)"), "fewer taps do nothing");
            await player.Click($"{Page}/TapTitle");
        }
        await player.Click("PracticeSlip(Clone)/Panel/Note/Enter");
        await player.Click($"{Page}/Close");
    }
}
