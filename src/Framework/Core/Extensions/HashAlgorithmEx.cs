using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Core.Extensions;

/// <summary>MD5 digests as text, in small letters.</summary>
public static class HashAlgorithmEx
{
    /// <summary>The stream stays open.</summary>
    public static async Task<string> ComputeMD5Async(this Stream stream) =>
        Convert.ToHexStringLower(await MD5.HashDataAsync(stream).ConfigureAwait(false));

    /// <summary>Closes the stream.</summary>
    public static string ComputeMD5(this Stream stream)
    {
        using (stream)
            return Convert.ToHexStringLower(MD5.HashData(stream));
    }

    public static string ComputeMD5(this string content) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(content)));
}
