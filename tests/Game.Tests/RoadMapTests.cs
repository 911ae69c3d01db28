namespace GameTests;

public sealed class RoadMapTests
{
    /// <summary>The road has steps at 100, 300 and 600.</summary>
    [Theory]
    // Trophies, steps taken; length of the bar, the first place of the road
    [InlineData(5, "", 0, 460)]
    [InlineData(250, "100", 350, 120)]
    [InlineData(300, "", 400, 270)]
    [InlineData(350, "100", 433.3, 70)]
    [InlineData(600, "100 300 600", 600, -130)]
    [InlineData(9000, "100 600", 600, 70)]
    public void The_bar_grows_with_trophies_and_the_first_reward_that_waits_is_in_view(
        long trophies, string taken, double bar, double scroll)
    {
        var road = new RoadMap([100, 300, 600]);
        Assert.Equal(bar, road.BarFor(trophies), .1);
        Assert.Equal(scroll, road.ScrollFor(trophies, [.. taken.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]), .1);
    }
}
