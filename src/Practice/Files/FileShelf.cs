using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Practice.Files;

/// <summary>Gives out the version file, the asset index and the files that it names; nothing else on the disk can be reached.</summary>
sealed class FileShelf(PracticeOptions options)
{
    const string IndexName = "Version2.json";

    readonly string indexPath = Path.Combine(options.AssetFolder, IndexName);

    /// <summary>Says which programs the server takes, and where it keeps their files.</summary>
    public Task SendVersions(HttpContext context)
    {
        context.Response.ContentType = "application/json";
        return context.Response.WriteAsync(VersionFile(context.Request.Host));
    }

    /// <summary>Sends a file, or the rest of it if the client has its beginning.</summary>
    public async Task Send(HttpContext context, string name)
    {
        var response = context.Response;
        var file = new FileInfo(Path.Combine(options.AssetFolder, name));
        if (name != IndexName && !Listed().Contains(name) || !file.Exists)
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        // Who asks for a piece out of the middle gets the whole file, as any server may answer.
        var from = context.Request.GetTypedHeaders().Range?.Ranges.FirstOrDefault(range => range.To == null)?.From ?? 0;
        if (from > 0)
        {
            var isRest = from < file.Length;
            response.StatusCode = isRest ? StatusCodes.Status206PartialContent : StatusCodes.Status416RangeNotSatisfiable;
            response.GetTypedHeaders().ContentRange = isRest ? new(from, file.Length - 1, file.Length) : new(file.Length);
        }
        response.ContentType = "application/octet-stream";
        response.ContentLength = Math.Max(0, file.Length - from);
        if (from < file.Length)
            await response.SendFileAsync(file.FullName, from, count: null);
    }

    string VersionFile(HostString host) => new JsonObject
    {
        ["versions"] = new JsonArray(new JsonObject
        {
            ["version"] = options.ProgramVersion,
            ["updateType"] = 0,
            // The last part is what players read as the version of their files.
            ["assetBasePath"] = $"http://{host}/res/{AssetVersion()}",
            ["gatewayUrl"] = $"ws://{host}/gateway",
            ["patchUrl"] = "",
        }),
        ["url"] = "",
    }.ToJsonString();

    string AssetVersion()
    {
        if (!File.Exists(indexPath))
            return "0";
        using var index = File.OpenRead(indexPath);
        return Convert.ToHexStringLower(MD5.HashData(index))[..8];
    }

    HashSet<string> Listed()
    {
        using var index = JsonDocument.Parse(File.ReadAllBytes(indexPath));
        return [.. index.RootElement.GetProperty("Files").EnumerateArray().Select(f => f.GetProperty("name").GetString()!)];
    }
}
