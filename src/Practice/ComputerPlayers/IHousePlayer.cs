using Practice.CardTable;

namespace Practice.ComputerPlayers;

/// <summary>Somebody whom the server plays at a card table.</summary>
public interface IHousePlayer
{
    /// <summary>As they are now.</summary>
    Guest Guest { get; }

    /// <summary>The share of turns in which they don't think much.</summary>
    double Ease { get; }

    /// <summary>Comes out of a game.</summary>
    void Remember(Guest afterGame);
}
