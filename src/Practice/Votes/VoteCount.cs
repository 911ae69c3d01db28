/*
 * Keeps a tally in nested dictionaries, in which repeated votes of one voter for one candidate add
 * up, and merges whole tallies entry by entry through the same addition.
 */
namespace Practice.Votes;

/// <summary>Who has given how many votes: by candidate, then by voter.</summary>
public sealed class VoteCount : Dictionary<string, Dictionary<string, int>>
{
    public void Add(string candidate, string voter, int number = 1)
    {
        if (!TryGetValue(candidate, out var voters))
            this[candidate] = voters = [];
        voters[voter] = voters.GetValueOrDefault(voter) + number;
    }

    public void Add(VoteCount more)
    {
        foreach (var (candidate, voters) in more)
        {
            foreach (var (voter, number) in voters)
                Add(candidate, voter, number);
        }
    }

    /// <summary>
    /// An unknown candidate gets an empty dictionary that isn't stored, so asking adds no entry. A
    /// known one gets the live inner dictionary: changing it changes the tally.
    /// </summary>
    public Dictionary<string, int> VotersOf(string candidate) => TryGetValue(candidate, out var voters) ? voters : [];

    public int CountOf(string candidate) => VotersOf(candidate).Values.Sum();
}
