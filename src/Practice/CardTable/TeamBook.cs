namespace Practice.CardTable;

/// <summary>All teams; they live as long as the server.</summary>
public sealed class TeamBook
{
    readonly List<Team> teams = [];
    long lastId;

    /// <summary>Raised when there is a new team, when one hasn't come to a table together, and when it has played a game.</summary>
    public event Action<Team>? Formed, Failed, Played;

    public Team? Of(string playerId) => teams.Find(team => team.Members.Contains(playerId));

    public Team Form(string leader, string guest)
    {
        teams.Add(new(++lastId, leader, guest));
        Formed?.Invoke(teams[^1]);
        return teams[^1];
    }

    public void Part(Team team) => teams.Remove(team);

    public void NoteFailure(Team team) => Failed?.Invoke(team);

    public void NoteGame(Team team) => Played?.Invoke(team);
}
