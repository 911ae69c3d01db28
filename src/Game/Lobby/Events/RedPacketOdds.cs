using Newtonsoft.Json;

namespace Game.Hall;

/// <summary>How often each red packet falls.</summary>
public sealed class RedPacketOdds
{
    /// <summary>The value that falls where no other is drawn.</summary>
    const int Usual = 1;

    readonly OrderedDictionary<int, float> weights = [];
    readonly float total;

    /// <param name="table">[[id,value,weight]]; a value that comes again replaces its weight.</param>
    public RedPacketOdds(string table)
    {
        foreach (var row in JsonConvert.DeserializeObject<int[][]>(table) ?? [])
        {
            weights[row[1]] = row[2];
            total += row[2];
        }
    }

    /// <summary>The values, each with its true share.</summary>
    public IEnumerable<(int Value, float Share)> Shares
    {
        get
        {
            var left = total - weights.Values.Sum();
            return weights.Select(entry => (entry.Key, (entry.Value + (entry.Key == Usual ? left : 0)) / total));
        }
    }

    /// <param name="chance">From 0 to 1.</param>
    public int Draw(float chance)
    {
        var sum = 0f;
        foreach (var (value, weight) in weights)
        {
            sum += weight;
            if (sum > chance * total)
                return value;
        }
        return Usual;
    }
}
