namespace Practice.CardTable;

/// <summary>The numbers of private rooms by player; everybody keeps theirs for good.</summary>
public sealed class RoomNumbers : Dictionary<string, string>
{
    public string Of(string playerId, Random random)
    {
        while (!ContainsKey(playerId))
        {
            var number = random.Next(100_000, 1_000_000).ToString();
            if (!ContainsValue(number))
                Add(playerId, number);
        }
        return this[playerId];
    }
}
