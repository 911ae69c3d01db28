namespace Practice.Accounts;

/// <summary>Somebody with an account: the record that clients see, and what each feature keeps about them.</summary>
public sealed class Player : StateKeeper
{
    internal Player(
        string id, string account, PlayerMessage.MsgPlayer record,
        Dictionary<string, string> stored, Action<string, string, string> putAside) : base(id, stored, putAside)
    {
        (Account, Record) = (account, record);
    }

    public string Account { get; }
    public PlayerMessage.MsgPlayer Record { get; private set; }

    /// <summary>Whether a text has the form of an id: a letter and eight digits.</summary>
    public static bool IsId(string text) =>
        text.Length == 9 && char.IsAsciiLetterUpper(text[0]) && text.AsSpan(1).IndexOfAnyExceptInRange('0', '9') < 0;

    /// <summary>Makes a figure the player's own, and the role in use.</summary>
    public void TakeFigure(HeldRole figure, long now)
    {
        var roles = State<HeldRoles>();
        roles.RemoveAll(role => role.Id == figure.Id);
        roles.Add(figure);
        Record.CreateRoleId = figure.Id;
        Record.MsgRole = figure.ToMessage(now);
    }

    /// <summary>The figure that the player has made.</summary>
    public HeldRole Figure => State<HeldRoles>().First(role => role.Id == Record.CreateRoleId);

    /// <summary>Lets a player whose figure was lost with damaged accounts make one anew.</summary>
    internal void ForgetLostFigure()
    {
        if (!State<HeldRoles>().Exists(role => role.Id == Record.CreateRoleId))
            (Record.CreateRoleId, Record.MsgRole) = (0, null);
    }

    /// <summary>Writes the record's copy of a changed role anew, if it is the one in use.</summary>
    public void Refresh(HeldRole role, long now)
    {
        if (Record.MsgRole?.Id == role.Id)
            Record.MsgRole = role.ToMessage(now);
    }

    /// <summary>Goes back to what is stored.</summary>
    internal void Restore(PlayerMessage.MsgPlayer record)
    {
        Record = record;
        DropStates();
    }
}
