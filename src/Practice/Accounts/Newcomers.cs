using Game.Data;
using Practice.Activities;
using Practice.Hall;

namespace Practice.Accounts;

/// <summary>Gives new players what they begin with. Name and figure they choose themselves.</summary>
public sealed class Newcomers(HallLoop hall)
{
    readonly Lazy<PlayerCommongData> settings = new(() => hall.Tables.Read<PlayerCommongData>().Last());

    public Player Welcome(string account)
    {
        var player = hall.Accounts.Create(account, hall.Random);
        Endow(player);
        return player;
    }

    /// <summary>Gives somebody without a level what everybody begins with: a newcomer, or a guest whose record was damaged.</summary>
    public void Endow(Player player)
    {
        var record = player.Record;
        if (record.Lv > 0)
            return;
        (record.Lv, record.IsConcern) = (1, true);
        player.State<FirstDay>().Midnight = hall.Today;
        record.Money = settings.Value.initMoney;
        record.Jewel = settings.Value.initJewel;
        record.Integral = settings.Value.initIntegral;
        hall.Ledger.Give(player, hall.PetBook.FirstEgg);
    }

    /// <summary>
    /// Welcomes everybody who stands in a file and has no account yet:
    /// name, figure, gold and things such as 10301x3, divided by tabs.
    /// </summary>
    public void WelcomeAll(string file)
    {
        foreach (var line in File.ReadLines(file).Where(line => line != "" && line[0] != '#'))
        {
            var words = line.Split('\t');
            if (hall.Accounts.FindByAccount(words[0]) != null)
                continue;
            var player = Welcome(words[0]);
            player.Record.Name = words[0];
            player.State<Schooling>().HasHadLesson = true;
            player.State<FirstDay>().Midnight = null;
            player.State<Shop.Allowance>().Left = Shop.Allowance.Most;
            player.Record.Money = Number(2, otherwise: player.Record.Money);
            var role = (int)Number(1, otherwise: Gender.Man);
            player.TakeFigure(new() { Id = role, ModelData = FigureShape.OfNewcomer(hall.Random, role) }, hall.Now);

            if (words.Length > 3)
            {
                hall.Ledger.Give(player, words[3].Split(' ').Select(thing => thing.Split('x')).Select(thing =>
                    Reward.Item(int.Parse(thing[0]), thing.Length > 1 ? int.Parse(thing[1]) : 1)));
            }

            long Number(int place, long otherwise) =>
                words.Length > place && words[place] != "" ? long.Parse(words[place]) : otherwise;
        }
    }
}
