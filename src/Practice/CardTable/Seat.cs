using Google.Protobuf;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>A place at a card table with somebody in it: a person, or somebody whom the server plays.</summary>
sealed class Seat(int number, ITableHost host, Guest guest, IHousePlayer? housePlayer = null)
{
    public int Number { get; } = number;

    public Guest Guest { get; private set; } = guest;

    public IHousePlayer? HousePlayer { get; } = housePlayer;

    public Regular? Regular => HousePlayer as Regular;

    public string Id => Guest.Id;

    public bool IsPerson => HousePlayer is null;

    /// <summary>Wants the next game.</summary>
    public bool IsReady => !IsPerson || ReadySince is not null;

    /// <summary>Since when the person wants the next game.</summary>
    public DateTimeOffset? ReadySince { get; set; }

    /// <summary>When the seat was taken for the person, or they came back to it.</summary>
    public DateTimeOffset KeptSince { get; set; }

    /// <summary>Companions, pets and associations help only where gold is at stake.</summary>
    public bool HasHelp { get; init; }

    public IReadOnlyList<TableSkill> Skills => HasHelp ? [.. Guest.Skills, .. Guest.Badge?.Skills ?? []] : [];

    public IReadOnlyList<TableSkill> PetSkills => HasHelp ? Guest.PetSkills : [];

    /// <summary>What the pet beside the player adds to a win, in ten-thousandths.</summary>
    public long PetBonus => HasHelp ? Guest.Info.PetAdd + RaisedBy : 0;

    /// <summary>How much a skill has raised the pet's bonus for the present game.</summary>
    public int RaisedBy { get; set; }

    /// <summary>Set while a person has no eye on the table.</summary>
    public DateTimeOffset? AwaySince
    {
        get;
        set => (field, HasLeft) = (value, HasLeft && value is not null);
    }

    /// <summary>Whether the person has got up, and not only lost the line: then nobody waits for them.</summary>
    public bool HasLeft { get; set; }

    /// <summary>Whether the person has come after the last game, or has looked at its result and wants the next one.</summary>
    public bool AwaitsNext { get; set; }

    /// <summary>Whether the last settlement has reached the person's present line.</summary>
    public bool HasSettlement { get; set; }

    public void Tell(IMessage message)
    {
        if (IsPerson && AwaySince is null)
            host.Send(Id, message);
    }

    /// <summary>Takes the player as they are now: gold is also won and spent elsewhere.</summary>
    public void Refresh() => Guest = (HousePlayer?.Guest ?? host.Find(Id)) with { Badge = host.BadgeOf(Id) };

    public void Take(GameResult result)
    {
        Guest = result.Guest;
        HousePlayer?.Remember(Guest);
        ReadySince = null;
        AwaitsNext = false;
        RaisedBy = 0;
        // The pet may have grown with what it has learnt, and the deal says nothing of it.
        if (IsPerson)
            Guest.Info.PetAdd = host.Find(Id).Info.PetAdd;
    }
}
