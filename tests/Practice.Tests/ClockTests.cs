using Practice.Accounts;
using Practice.CardTable;
using Practice.Hall;

namespace Practice.Tests;

/// <summary>Clocks are set: by hand, by a time server, or by an empty battery. Nothing in the house may wait until one has caught up.</summary>
public sealed class ClockTests() : HouseVisit(evening)
{
    static readonly DateTimeOffset evening = new(2027, 1, 18, 20, 30, 0, TimeSpan.Zero);

    [Fact]
    public async Task After_a_year_ahead_the_house_lives_on_in_the_present()
    {
        clock.Now += TimeSpan.FromDays(400);
        await Restart();
        await Collect();
        await Do(player =>
        {
            server.Hall.Deeds.Note(player, Deed.Games);
            LookAtBoards();
            return Cup.PointsOf(player.Id);
        });

        clock.Now = evening;
        await Restart();
        await Do(player =>
        {
            var hall = server.Hall;
            Assert.Equal((1, 0), (hall.Deeds.Count(player, Deed.Logins, hall.Today), hall.Deeds.Count(player, Deed.Games, hall.Today)));
            Cup.Note(player.Id, 12_000);
            Assert.Equal(12_000, Cup.PointsOf(player.Id));
            LookAtBoards();
            Assert.Equal(new DateTimeOffset(2027, 1, 18, 12, 0, 0, TimeSpan.Zero), hall.Accounts.House.State<Votes.Ballots>().Begin);
            return 0;
        });
        var funds = await Funds();
        await Collect();
        clock.Now += TimeSpan.FromDays(1);
        await Restart();
        Assert.InRange(await Collect(), 1, int.MaxValue);
        Assert.InRange(await Funds(), funds + 1, long.MaxValue);

        async Task<int> Collect() => (await client.Ask<EmployeeMessage.GoldShopResp_7018>(new EmployeeMessage.GoldShopReq_7018 { Type = 2 })).GoldNum;

        Task<long> Funds() => Do(_ => server.Hall.Associations.All.Sum(association => association.Funds));

        void LookAtBoards() => server.Hall.BallotBox.VotesFor("C00000001").ToList();
    }

    [Fact]
    public void The_servers_clock_never_goes_back_and_follows_leaps()
    {
        var machine = new SetClock(evening);
        var steady = new SteadyClock(machine);
        Assert.Equal(evening, steady.GetUtcNow());
        machine.Now = evening.AddHours(-8);
        Assert.InRange(steady.GetUtcNow(), evening, evening.AddHours(1));
        machine.Now = evening.AddHours(2);
        Assert.Equal(machine.Now, steady.GetUtcNow());
    }

    CupStandings Cup => new(server.Hall);
}
