namespace Practice.Associations;

/// <summary>Something that the members of an association have said, or a notice to them.</summary>
/// <param name="Time">In Unix milliseconds.</param>
/// <param name="Person">Who has said it, or whom the notice is about.</param>
/// <param name="Notice">The row of the table that holds the notice's text; 0 for words.</param>
/// <param name="Post">What a notice about a post names.</param>
public sealed record AssociationLine(string Id, long Time, string Person, string Words, int Notice = 0, int Post = 0);
