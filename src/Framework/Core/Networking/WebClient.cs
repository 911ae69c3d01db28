using System.Net;
using System.Net.Http.Headers;
using System.Runtime.CompilerServices;
using System.Text;
using Quorvel.Core.IO;
using Quorvel.Core.Logging;
using Quorvel.Core.Serialization;

namespace Quorvel.Core.Networking;

/// <summary>Fetches, sends and downloads over HTTP. The address of a local file is read from disk instead.</summary>
public static class WebClient
{
    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        ConnectTimeout = TimeSpan.FromSeconds(10),
        UseCookies = false,
        Proxy = new DirectLoopbackProxy(HttpClient.DefaultProxy),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Bytes in one chunk of a response.</summary>
    public static int BufferSize { get; set; } = Config.BufferSize;

    /// <summary>How long a server may send nothing before it is given up.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>The document as it is for a text, else read from JSON.</summary>
    public static async Task<T> Get<T>(Uri uri, CancellationToken token = default)
    {
        Logger.Info($"[WebClient] Get: {uri}");
        if (uri.IsFile)
            return Decode<T>(uri, await File.ReadAllTextAsync(uri.LocalPath, token).ConfigureAwait(false));
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, uri);
            return Decode<T>(uri, await ReadText(request, token).ConfigureAwait(false));
        }
        catch (Exception exception)
        {
            Logger.Exception(exception);
            Logger.Error($"[WEB] Get Failed: {uri} {exception.Message}");
            throw;
        }
    }

    public static Task<T> Post<T>(Uri uri, object json, CancellationToken token = default) =>
        Post<T>(uri, Serializer.Json.Serialize(json), "application/json", token);

    public static async Task<T> Post<T>(Uri uri, string data, string mediaType, CancellationToken token = default)
    {
        Logger.Info($"[WEB] Post: {uri}\n{data}");
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, uri);
            request.Content = new StringContent(data, Encoding.UTF8, mediaType);
            var text = await ReadText(request, token).ConfigureAwait(false);
            Logger.Info($"[WEB] Response: {text}");
            return Decode<T>(uri, text);
        }
        catch (Exception exception)
        {
            Logger.Exception(exception);
            Logger.Error($"[WEB] Post Failed: {uri} {exception.Message}");
            throw;
        }
    }

    /// <summary>Gives what the server answers, be it a refusal. Fails only where no answer comes.</summary>
    /// <param name="patience">How long the server may send nothing.</param>
    /// <param name="progress">Told how much of the answer is here, from 0 to 1, on any thread; never if its length isn't known.</param>
    public static async Task<(HttpStatusCode Status, string Text)> Ask(
        HttpRequestMessage request, TimeSpan patience, Action<float>? progress = null, CancellationToken token = default)
    {
        Logger.Info($"[WEB] {request.Method}: {request.RequestUri}");
        using var response = await Send(request, token, patience).ConfigureAwait(false);
        return (response.StatusCode, await ReadText(response, token, patience, progress).ConfigureAwait(false));
    }

    /// <summary>The length that the server announces; -1 when it announces none.</summary>
    public static async Task<long> GetContentLength(Uri uri)
    {
        if (uri.IsFile)
            return new FileInfo(uri.LocalPath).Length;
        using var request = new HttpRequestMessage(HttpMethod.Head, uri);
        using var response = await Send(request, default).ConfigureAwait(false);
        return response.EnsureSuccessStatusCode().Content.Headers.ContentLength ?? -1;
    }

    /// <summary>
    /// Stores the document in a file. What has arrived when it fails stays there,
    /// and a next call with the file's length as <paramref name="from"/> fetches the rest.
    /// </summary>
    /// <param name="limit">Once the file is longer than this, nothing more is taken.</param>
    /// <param name="progressProvider">Told the file's length after each chunk, on any thread.</param>
    public static async Task Download(
        Uri uri, string savePath, Action<long>? progressProvider = null,
        long from = 0, CancellationToken token = default, long limit = long.MaxValue)
    {
        if (uri.IsFile)
        {
            Logger.Info($"[WEB] Download: {uri} by FileCopy");
            await FileEx.CopyAsync(uri.LocalPath, savePath, overwrite: true, CancellationToken.None).ConfigureAwait(false);
            return;
        }
        Logger.Info($"[WEB] Download: {uri}");
        try
        {
            await DownloadRest(uri, savePath, progressProvider, from, limit, token).ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            Logger.Error($"[WEB] Download Failed: {uri} {exception.Message}");
            Logger.Exception(exception);
            throw;
        }
    }

    static async Task DownloadRest(Uri uri, string savePath, Action<long>? progressProvider, long from, long limit, CancellationToken token)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, uri);
        if (from > 0)
            request.Headers.Range = new RangeHeaderValue(from, null);
        using var response = await Send(request, token).ConfigureAwait(false);

        var range = response.Content.Headers.ContentRange;
        var nothingLeft = response.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable && range?.Length == from;
        if (!nothingLeft)
            response.EnsureSuccessStatusCode();
        var isRest = response.StatusCode == HttpStatusCode.PartialContent;
        // Without a range in the answer they are the bytes that were asked for.
        if (isRest && range != null && range.From != from)
            throw new InvalidDataException($"Asked for the bytes from {from}, the server sends \"{range}\"");

        // A server that knows no ranges sends all from the start.
        var start = isRest || nothingLeft ? from : 0;
        await using var file = new FileStream(
            savePath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0, FileOptions.Asynchronous);
        if (file.Length < start)
            throw new InvalidDataException($"{savePath} holds {file.Length} bytes and can't go on from {start}");
        file.SetLength(start);
        file.Position = start;
        if (nothingLeft)
            return;

        await foreach (var chunk in ReadBody(response, token).ConfigureAwait(false))
        {
            await file.WriteAsync(chunk, token).ConfigureAwait(false);
            progressProvider?.Invoke(file.Position);
            if (file.Position > limit)
                return;
        }
        if (isRest && file.Position < range?.Length)
            throw new InvalidDataException($"The server sent {file.Position} of {range.Length} bytes");
    }

    static async Task<string> ReadText(HttpRequestMessage request, CancellationToken token)
    {
        using var response = await Send(request, token).ConfigureAwait(false);
        return await ReadText(response.EnsureSuccessStatusCode(), token).ConfigureAwait(false);
    }

    static async Task<string> ReadText(
        HttpResponseMessage response, CancellationToken token, TimeSpan? patience = null, Action<float>? progress = null)
    {
        var body = new MemoryStream();
        await foreach (var chunk in ReadBody(response, token, patience).ConfigureAwait(false))
        {
            body.Write(chunk.Span);
            if (response.Content.Headers.ContentLength is > 0 and var length)
                progress?.Invoke((float)body.Length / length);
        }
        body.Position = 0;
        return body.GetString(EncodingOf(response.Content.Headers.ContentType?.CharSet?.Trim('"')));
    }

    /// <summary>Null, which is UTF-8, for a name that nobody knows: servers say "utf8", too.</summary>
    static Encoding? EncodingOf(string? charset)
    {
        try
        {
            return charset is null ? null : Encoding.GetEncoding(charset);
        }
        catch (ArgumentException)
        {
            return CodePagesEncodingProvider.Instance.GetEncoding(charset!);
        }
    }

    static Task<HttpResponseMessage> Send(HttpRequestMessage request, CancellationToken token, TimeSpan? patience = null) => WithPatience(
        limit => client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit), token, patience);

    static async IAsyncEnumerable<ReadOnlyMemory<byte>> ReadBody(
        HttpResponseMessage response, [EnumeratorCancellation] CancellationToken token, TimeSpan? patience = null)
    {
        await using var body = await response.Content.ReadAsStreamAsync(token).ConfigureAwait(false);
        var buffer = new byte[BufferSize];
        while (await WithPatience(limit => body.ReadAsync(buffer, limit).AsTask(), token, patience).ConfigureAwait(false)
            is > 0 and var count)
        {
            yield return buffer.AsMemory(0, count);
        }
    }

    static async Task<T> WithPatience<T>(Func<CancellationToken, Task<T>> step, CancellationToken token, TimeSpan? patience)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(patience ?? Patience);
        try
        {
            return await step(limit.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException silence) when (!token.IsCancellationRequested)
        {
            throw new TimeoutException("The server does not answer", silence);
        }
    }

    static T Decode<T>(Uri uri, string text)
    {
        if (typeof(T) == typeof(string))
            return (T)(object)text;
        return Serializer.Json.Deserialize<T>(text) ?? throw new InvalidDataException($"{uri} holds no {typeof(T).Name}");
    }
}
