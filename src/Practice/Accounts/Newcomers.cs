using System.Globalization;
using Game.Data;
using Practice.Hall;

namespace Practice.Accounts;

/// <summary>Gives new players what they begin with.</summary>
public sealed class Newcomers(HallLoop hall)
{
    /// <summary>The two figures that players can be: 1 and 2.</summary>
    const int Figures = 2;

    readonly Lazy<PlayerCommongData> settings = new(() => hall.Tables.Read<PlayerCommongData>().Last());

    public Player Welcome(string account, int? role = null, long? gold = null)
    {
        var player = hall.Accounts.Create(account, hall.Random);
        var record = player.Record;
        record.Name = account;
        record.Lv = 1;
        record.Money = gold ?? settings.Value.initMoney;
        record.Jewel = settings.Value.initJewel;
        record.Integral = settings.Value.initIntegral;
        player.TakeFigure(new() { Id = role ?? hall.Random.Next(Figures) + 1, ModelData = FigureShape.Any(hall.Random) }, hall.Now);
        return player;
    }

    /// <summary>Welcomes everybody who stands in a file and has no account yet: name, role and gold, divided by tabs.</summary>
    public void WelcomeAll(string file)
    {
        foreach (var line in File.ReadLines(file).Where(line => line != "" && line[0] != '#'))
        {
            var words = line.Split('\t');
            if (hall.Accounts.FindByAccount(words[0]) == null)
                Welcome(words[0], Number<int>(1), Number<long>(2));

            T? Number<T>(int place) where T : struct, IParsable<T> =>
                words.Length > place && words[place] != "" ? T.Parse(words[place], CultureInfo.InvariantCulture) : null;
        }
    }
}
