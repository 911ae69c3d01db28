using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Benchmarks;

/// <summary>
/// Starts two builds of the game in turn, so that other work on the machine slows both alike,
/// and compares what they say at the login.
/// </summary>
static partial class Start
{
    const int Rounds = 10;

    /// <summary>
    /// Starts a program as ./play of its own working copy does.
    /// It stays a process of its own, or the time of the scripts would be in its figures.
    /// </summary>
    const string InEnvironmentOfPlay = """
        source "${0%/artifacts/*}/.ci/prepare"
        dotnet "$0" --data "$1"
        true
        """;

    static readonly string[] figures = ["seconds", "of processor time", "methods compiled", "MB"];

    /// <param name="before">The program, "artifacts/bin/Desktop/release/Ginkgo.dll", of an older working copy.</param>
    public static void Compare(string before, string after)
    {
        var data = Directory.CreateTempSubdirectory("start").FullName;
        var found = new[] { before, after }.Select(program =>
            (Program: program, Data: Path.Combine(data, $"{Guid.NewGuid()}"), Starts: new List<double[]>())).ToArray();
        // The first start of each has files to fetch and isn't counted.
        for (var round = 0; round <= Rounds; round++)
        {
            foreach (var build in found)
            {
                var start = Run(build.Program, build.Data);
                if (round > 0)
                    build.Starts.Add(start);
            }
        }
        for (var figure = 0; figure < figures.Length; figure++)
        {
            var (old, now) = (Median(found[0].Starts, figure), Median(found[1].Starts, figure));
            Console.WriteLine(FormattableString.Invariant($"{figures[figure],-20} {old,8:0.##} {now,8:0.##}   {now / old:f2}"));
        }
        Directory.Delete(data, recursive: true);
    }

    static double Median(List<double[]> starts, int figure) => starts.Select(start => start[figure]).Order().ElementAt(starts.Count / 2);

    static double[] Run(string program, string data)
    {
        string[] arguments = ["-c", InEnvironmentOfPlay, Path.GetFullPath(program), data];
        using var game = Process.Start(new ProcessStartInfo("bash", arguments) { RedirectStandardOutput = true })!;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (!Told().IsMatch(line))
                continue;
            Process.Start("pkill", ["-TERM", "-P", $"{game.Id}"]).WaitForExit();
            game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            return [.. Told().Match(line).Groups.Values.Skip(1).Select(figure => double.Parse(figure.Value))];
        }
        throw new InvalidOperationException($"{program} has ended before its login");
    }

    [GeneratedRegex(@"start: ([\d.]+) s, ([\d.]+) s of processor time, (\d+) methods compiled, (\d+) MB")]
    private static partial Regex Told();
}
