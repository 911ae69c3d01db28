namespace Game.Tests;

public sealed class RedPacketOddsTests
{
    [Theory]
    [InlineData("[[1,1,60],[2,5,30],[3,20,10]]", "1:60 5:30 20:10")]
    [InlineData("[[1,1,50],[2,5,30],[3,5,20]]", "1:80 5:20")]
    public void Packets_fall_as_often_as_the_start_panel_says(string table, string expected)
    {
        var odds = new RedPacketOdds(table);
        var shares = odds.Shares.Select(packet => $"{packet.Value}:{packet.Share:0%}".TrimEnd('%'));
        Assert.Equal(expected, string.Join(' ', shares));

        const int Packets = 10_000;
        var dice = new Random(1);
        var fallen = Enumerable.Range(0, Packets).Select(_ => odds.Draw(dice.NextSingle())).CountBy(value => value).ToDictionary();
        foreach (var (value, share) in odds.Shares)
            Assert.InRange(fallen[value] / (float)Packets, share - .02f, share + .02f);
        Assert.Equal(1, odds.Draw(1));
    }
}
