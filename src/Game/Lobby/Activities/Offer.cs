namespace Game.Hall;

/// <summary>
/// What the button of an <see cref="ActRow"/> offers, and so how it looks:
/// gold takes, jade leads somewhere, grey says why not.
/// </summary>
/// <param name="Look">The part of the button that shows.</param>
/// <param name="Why">What a press on a grey button says.</param>
public readonly record struct Offer(string Look, string Label, string Why = "")
{
    public static readonly Offer Take = new("Take", "領取"), Go = new("Go", "前往"), Taken = new("Done", "已領取", "獎勵已領取");

    public static Offer NotYet(string label, string why) => new("Done", label, why);
}
