namespace Quorvel.Core.IO;

/// <summary>Paths whose segments are joined by "/"; a backslash is understood as well.</summary>
public static class PathEx
{
    public static string[] ToSegments(string path) => path.Split('/', '\\');

    public static string Combine(params IEnumerable<string> segments) => string.Join('/', segments);

    public static string FromRelative(string path, string target) => Combine(target, path);

    /// <summary>Resolves "." and ".."; a path that climbs above its first segment is an error.</summary>
    public static string Format(string path)
    {
        var kept = new Stack<string>();
        foreach (var segment in ToSegments(path))
        {
            if (segment == "..")
                kept.Pop();
            else if (segment != ".")
                kept.Push(segment);
        }
        return Combine(kept.Reverse());
    }

    /// <summary>The way from the target to the path.</summary>
    public static string ToRelative(string path, string target)
    {
        var to = Format(path).Split('/');
        var from = Format(target).Split('/');
        var shared = to.Zip(from).TakeWhile(pair => pair.First == pair.Second).Count();
        return Combine([.. Enumerable.Repeat("..", from.Length - shared), .. to[shared..]]);
    }
}
