namespace Quorvel;

/// <summary>One file of the game.</summary>
/// <param name="name">By which the game asks for it, and under which it is stored.</param>
/// <param name="url">Its path on the server, from the asset base on.</param>
public sealed record FileData(string name, string url, string md5, long size);
