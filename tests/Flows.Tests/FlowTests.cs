using System.Diagnostics;
using Flows;

namespace FlowsTests;

/// <summary>Plays every flow in a program of its own.</summary>
public sealed class FlowTests
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    public static TheoryData<string> All => [.. typeof(Flow).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Flow)) && type.GetConstructor([]) != null).Select(type => type.Name)];

    [Theory]
    [MemberData(nameof(All))]
    public async Task The_flow_ends_well(string flow)
    {
        // Small pictures: the processor draws them here.
        var start = new ProcessStartInfo("dotnet", [typeof(Flow).Assembly.Location, flow, "--size", "320x180"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["SDL_VIDEODRIVER"] = "offscreen", ["SDL_AUDIODRIVER"] = "dummy", ["LIBGL_ALWAYS_SOFTWARE"] = "1" },
        };
        using var game = Process.Start(start)!;
        var output = game.StandardOutput.ReadToEndAsync();
        var errors = game.StandardError.ReadToEndAsync();
        using var end = new CancellationTokenSource(Patience);
        end.Token.Register(game.Kill);
        await game.WaitForExitAsync();
        Assert.True(game.ExitCode == 0, $"{await output}\n{await errors}");
    }
}
