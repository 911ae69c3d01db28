using Game;
using Ginkgo;

namespace Flows;

/// <summary>Whoever works on the game chooses servers and files at the start, and reads the log in its window.</summary>
public sealed class Develop : Flow
{
    const string Panel = "Root/2DRoot/LV3/DevelopPanel/Panel", Badge = "ReporterBadge(Clone)/Open", Log = "UIReporter(Clone)/Panel";

    public override async Task Play(Player player)
    {
        Application.IsDevelopment = true;
        player.Provoke("the kettle is empty");
        await player.StartGame();
        // This server has no files to fetch: the game has to do with its own.
        Main.ServerSettings[ServerPreset.Uat] = new(player.Server.Address, "http://127.0.0.1:1/res", "");
        await player.Until(() => player.Read($"{Panel}/funcBtn/Text") == "確定(4)", "the seconds are counted down");
        await player.Click($"{Panel}/toggleServer/Uat");
        Expect(player.Read($"{Panel}/funcBtn/Text") == "確定", "a press ends the count-down");
        await player.Click($"{Panel}/Other/LocalFiles");
        await player.Click($"{Panel}/Other/Reporter");
        await player.Wait(6);
        Expect(player.Sees(Panel), "the panel waits for the player now");
        await player.Click($"{Panel}/funcBtn");

        await player.Until(() => player.Sees("UILogin(Clone)"), "the login scene is there");
        Expect(Directory.GetFiles(Path.Combine(Folders.Data, "assets")).Length == 0, "nothing has been downloaded");
        Expect(!player.Sees($"{Badge}/Errors"), "there are no errors yet");
        await Task.Run(() => Ginkgo.Log.Error("<b>the kettle is empty</b>"));
        await player.Until(() => player.Read($"{Badge}/Errors/Text") == "1", "the error is counted");
        await player.Click(Badge);
        await player.Click($"{Log}/Kinds/Errors");
        await player.Click($"{Log}/List/Viewport/Content/cell_1");
        Expect(player.Read($"{Log}/Ground/Whole/Viewport/Content/Words").StartsWith("the kettle is empty\n"), "all of the entry is there");
        await player.Click($"{Log}/Kinds/All");
        await player.Wait(1);
    }
}
