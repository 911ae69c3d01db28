using System.Collections.Concurrent;

namespace Ginkgo;

/// <summary>Tells once of each path that code looks for in a template and doesn't find.</summary>
static class Missing
{
    static readonly ConcurrentDictionary<(string, string, Type), bool> told = new();

    public static void Report(SceneObject from, string path, Type wanted)
    {
        var template = from.Transform.TemplateName;
        if (told.TryAdd((template, path, wanted), true))
            Log.Warning($"template \"{template}\" has no {wanted.Name} at \"{path}\"");
    }
}
