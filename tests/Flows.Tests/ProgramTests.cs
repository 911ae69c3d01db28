using System.Diagnostics;

namespace FlowsTests;

public sealed class ProgramTests
{
    [Fact]
    public async Task The_program_reaches_its_server_and_ends_when_it_is_told_to()
    {
        var data = Directory.CreateTempSubdirectory("program").FullName;
        using var game = new GameProcess("Ginkgo.dll", "--data", data);
        while (!game.Output.Contains("[WebSocket] Connected."))
            await Task.Delay(50);
        Process.Start("kill", ["-TERM", $"{game.Id}"]).WaitForExit();
        Assert.True(await game.End() == 0, game.Output);
        Assert.True(File.Exists(Path.Combine(data, "preferences.json")));
        Directory.Delete(data, recursive: true);
    }
}
