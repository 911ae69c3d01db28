namespace Packer.Texts;

/// <summary>A text in the game's code.</summary>
/// <param name="Call">The method, if any, among whose arguments it stands.</param>
/// <param name="IsWhole">Whether it is shown as it stands here, and not put together with others.</param>
public sealed record CodeText(string Text, int Line, string Call, bool IsWhole);
