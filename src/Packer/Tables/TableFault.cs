namespace Packer.Tables;

/// <summary>Something wrong in a table text, with the place to which an editor can jump.</summary>
public sealed record TableFault(string File, int Line, int Column, string Sentence)
{
    public override string ToString() => $"{File}:{Line}:{Column}: {Sentence}";
}
