using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Practice.Files;

/// <summary>Gives out the version file, the asset index and the files that the index names; nothing else on the disk can be reached.</summary>
sealed class FileShelf(PracticeOptions options)
{
    const string IndexName = "Version2.json";

    readonly string indexPath = Path.Combine(options.AssetFolder, IndexName);

    // Plain handlers and plain JSON: what finds out at run time how to fill parameters or write objects would have to be compiled at each start.
    public void Map(WebApplication web)
    {
        web.MapGet("/res/{platform}/Version.json", context => Results.Text(VersionFile(context.Request.Host), "application/json").ExecuteAsync(context));
        web.MapGet("/res/{version}/" + IndexName, context => Send(indexPath).ExecuteAsync(context));
        web.MapGet("/res/{version}/{name}", context => SendListed($"{context.GetRouteValue("name")}").ExecuteAsync(context));
    }

    IResult SendListed(string name) => Listed().Contains(name) ? Send(Path.Combine(options.AssetFolder, name)) : Results.NotFound();

    static IResult Send(string path) =>
        File.Exists(path) ? Results.File(path, "application/octet-stream", enableRangeProcessing: true) : Results.NotFound();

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
