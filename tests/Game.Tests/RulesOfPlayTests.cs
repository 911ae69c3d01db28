using Game;
using Game.Fight;
using Ginkgo;
using Practice.CardTable;

namespace GameTests;

/// <summary>What the page of rules shows is what the table does.</summary>
public sealed class RulesOfPlayTests
{
    /// <summary>On the page about wild cards those have the rank 6, and pictures that say for what they stand.</summary>
    const int WildRank = 6, FirstStandIn = 104;

    readonly SceneObject pictures;

    public RulesOfPlayTests()
    {
        Gallery.OpenArchives();
        pictures = ArchiveTable.Find<Template>("UIRule")!.Source.Find("Panel/BackGround/Pictures")!;
    }

    [Fact]
    public void Each_group_in_the_pictures_is_what_its_label_says()
    {
        Card[] wild = [.. Enumerable.Range(0, 4).Select(suit => new Card(suit * 13 + WildRank))];
        var nodes = new[] { "2", "3" }.SelectMany(page => pictures.Find(page)!.Transform.Children.ToArray());
        var groups = nodes.Where(node => node.Find("Cards") != null).ToArray();
        Assert.Equal(11, groups.Length);
        Assert.All(groups, group =>
        {
            int[] shown = [.. group.Find("Cards")!.Children.ToArray().Select(card => int.Parse(card.Name))];
            Card[] cards = [.. shown.Select(id => id > FirstStandIn ? wild[3] : new Card(id))];
            var found = new CardAnalyzer().Analyze(cards, wild).Values.SelectMany(list => list)
                .Single(found => found.Cards.Count == shown.Length);
            Assert.Equal(group.Name, $"{found.CardCategory}");
            if (shown.FirstOrDefault(id => id > FirstStandIn) is > 0 and var standIn)
                Assert.Equal(standIn - FirstStandIn, found.UsedCards.Single(used => used.IsAsWildcard).AsCard.GetRank());
        });
    }

    [Fact]
    public void The_sums_are_those_of_the_table()
    {
        var settings = new TableSettings();
        var baseScore = DataManager.Instance.MatchingRoomTable[1].endPoints;
        Assert.Equal((200, 500, 10, -1), (baseScore, settings.Commission, settings.TrophiesOfWinner, settings.TrophiesOfLoser));
        Assert.Equal([1, 2, 3, 4], new[] { 7, 9, 12, 13 }.Select(left => Settlement.ScoreOf(left) / left));
        Assert.Contains(pictures.GetComponentsBelow<Text>(withHidden: true),
            text => text.Content == $"{Settlement.ScoreOf(9) * baseScore:N0}");
    }

    [Theory]
    [InlineData("FT", "四人同桌")]
    [InlineData("JT", "四人同桌")]
    public void Each_tab_has_its_words_in_both_scripts(string script, string begin)
    {
        var sections = ViewRule.ReadSections(AssetManage.Instance.GetTextAsset($"PlayingMethodData{script}")!.Text);
        Assert.Equal(pictures.Transform.ChildCount, sections.Length);
        Assert.StartsWith(begin, sections[0]);
    }
}
