/*
 * Times the packer on a temporary copy, so that the working copy stays as it is. Measure copies
 * the three folders, then takes turns between Change, which edits one copied file, and Pack, which
 * runs the packer there and prints what it says. The order matters: changes stay in place, so each
 * run meets only what was altered since the run before.
 */
using System.Diagnostics;

namespace Benchmarks;

/// <summary>Packs a copy of all sources: with nothing changed, with another template, with another icon.</summary>
static class Packing
{
    public static void Measure()
    {
        var copy = Directory.CreateTempSubdirectory("packing").FullName;
        foreach (var folder in (string[])["assets", "artifacts/cache", "artifacts/game"])
        {
            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            {
                // The folders are relative, so the file's path carries its subfolders over into
                // the copy.
                var place = Path.Combine(copy, file);
                Directory.CreateDirectory(Path.GetDirectoryName(place)!);
                File.Copy(file, place);
            }
        }
        Pack("once more, as it was");
        Pack("nothing has changed");
        Change("assets/templates/shared/Mask.xml", "<template", "<!-- changed --><template hidden=\"false\"");
        Pack("one template");
        Change("assets/art/icons/back.svg", "</svg>", "<circle r=\"1\"/></svg>");
        Pack("one icon");
        Directory.Delete(copy, recursive: true);

        void Change(string file, string from, string to)
        {
            var place = Path.Combine(copy, file);
            File.WriteAllText(place, File.ReadAllText(place).Replace(from, to));
        }

        void Pack(string what)
        {
            // Made absolute here, because the packer runs in another working directory.
            var packer = Path.GetFullPath("artifacts/bin/Packer/release/Packer.dll");
            var start = new ProcessStartInfo("dotnet", [packer]) { WorkingDirectory = copy, RedirectStandardOutput = true };
            using var run = Process.Start(start)!;
            // Reads to the end before waiting, or a full pipe could block both processes.
            Console.WriteLine($"{what}: {run.StandardOutput.ReadToEnd().Trim()}");
            run.WaitForExit();
        }
    }
}
