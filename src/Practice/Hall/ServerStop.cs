namespace Practice.Hall;

/// <summary>A time during which nobody can log in, and what players are told meanwhile.</summary>
public sealed record ServerStop(DateTimeOffset End, string Content)
{
    /// <summary>Pictures: the address of each, six asterisks, and the address of the page to which it leads.</summary>
    public string[] Images { get; init; } = [];

    public string[] Videos { get; init; } = [];
}
