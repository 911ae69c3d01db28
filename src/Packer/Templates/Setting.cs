using System.Xml.Linq;

namespace Packer;

/// <summary>What an attribute says, once the parameters in it are filled in.</summary>
/// <param name="Place">Where it was written; none for numbers that the packer counts.</param>
/// <param name="Root">The node from which paths in it are counted: the root of the file or control in which it stands.</param>
public sealed record Setting(string Text, XAttribute? Place, Node? Root)
{
    /// <summary>The text as a list: divided at bars, or at blanks where there is no bar.</summary>
    public string[] Words => Text.Contains('|')
        ? Text.Split('|', StringSplitOptions.TrimEntries)
        : Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
