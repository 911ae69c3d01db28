namespace Packer;

/// <summary>Something in the sources that can't be packed, and where.</summary>
public sealed record Fault(string File, int Line, string Sentence, int Column = 0)
{
    public override string ToString() =>
        Column > 0 ? $"{File}:{Line}:{Column}: {Sentence}"
        : Line > 0 ? $"{File}:{Line}: {Sentence}"
        : $"{File}: {Sentence}";
}
