namespace Packer;

/// <summary>Something in the sources that can't be packed, and where.</summary>
public sealed record Fault(string File, int Line, string Sentence)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Sentence}" : $"{File}: {Sentence}";
}
