/*
 * Checks that UIVirticalText moves laid-out letters into columns that are read from top to bottom
 * and from right to left.
 */
using Game;
using Ginkgo;

namespace GameTests;

public sealed class VerticalTextTests
{
    [Fact]
    public void Letters_stand_below_each_other_in_columns_from_the_right()
    {
        Scene.Reset();
        _ = new FrameLoop();
        var text = new SceneObject("text", null, hasRect: true).AddComponent<Text>();
        var upright = text.SceneObject.AddComponent<UIVirticalText>();
        upright._lineCount = 3;
        upright.setText("一二三四五六七");

        var letters = text.Layout.Characters.ToArray();
        upright.Place(text, letters, text.Layout.Lines);
        // Y grows upwards and X to the right, so both are sorted descending to get the reading
        // order. Seven signs at three to a column make 3 + 3 + 1.
        var columns = letters.Where(letter => !letter.EndsLine).GroupBy(letter => letter.Place.X).OrderByDescending(column => column.Key)
            .Select(column => string.Concat(column.OrderByDescending(letter => letter.Place.Y).Select(letter => letter.Value)));
        Assert.Equal(["一二三", "四五六", "七"], columns);
        Scene.Reset();
    }
}
