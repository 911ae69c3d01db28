using System.Diagnostics;
using System.Text;

namespace FlowsTests;

/// <summary>A program of ours that draws into memory; whatever takes longer than a quarter of an hour is killed.</summary>
sealed class GameProcess : IDisposable
{
    /// <summary>On a busy machine a flow of half a minute has taken more than five.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(15);

    readonly Process process;
    readonly CancellationTokenSource end = new(Patience);
    readonly List<string> output = [];

    public GameProcess(string assembly, params string[] arguments)
    {
        // Also under nohup, which tells all programs to outlive their terminal, these hear of its end.
        string[] begin = OperatingSystem.IsLinux() ? ["env", "--default-signal=HUP", "dotnet"] : ["dotnet"];
        // Small pictures: the processor draws them here.
        string[] rest = [.. begin[1..], Path.Combine(AppContext.BaseDirectory, assembly), .. arguments, "--size", "320x180"];
        process = Process.Start(new ProcessStartInfo(begin[0], rest)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // Windows would read the output in the letters of its own country.
            StandardOutputEncoding = Encoding.UTF8,
            StandardErrorEncoding = Encoding.UTF8,
            Environment =
            {
                ["SDL_VIDEODRIVER"] = OperatingSystem.IsLinux() ? "offscreen" : null,
                ["SDL_AUDIODRIVER"] = "dummy",
                ["LIBGL_ALWAYS_SOFTWARE"] = "1",
                ["DOTNET_EnableWriteXorExecute"] = "0",
            },
        })!;

        process.OutputDataReceived += (_, line) => Note(line.Data);
        process.ErrorDataReceived += (_, line) => Note(line.Data);
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        end.Token.Register(process.Kill);
    }

    public string Output
    {
        get { lock (output) return string.Join('\n', output); }
    }

    /// <summary>Waits until the program has written these words into its log.</summary>
    public async Task Says(string words)
    {
        while (!Output.Contains(words))
        {
            Assert.False(process.HasExited, $"the program doesn't say \"{words}\":\n{Output}");
            await Task.Delay(50);
        }
    }

    /// <summary>Ends the program as the system does. Windows has no signals: there its window is closed.</summary>
    public void Quit(string signal)
    {
        if (OperatingSystem.IsWindows())
            Assert.True(process.CloseMainWindow());
        else
            Process.Start("kill", [$"-{signal}", $"{process.Id}"]).WaitForExit();
    }

    public async Task<int> End()
    {
        await process.WaitForExitAsync();
        return process.ExitCode;
    }

    public void Dispose()
    {
        end.Dispose();
        if (!process.HasExited)
            process.Kill();
        process.Dispose();
    }

    void Note(string? line)
    {
        lock (output)
            output.Add(line ?? "");
    }
}
