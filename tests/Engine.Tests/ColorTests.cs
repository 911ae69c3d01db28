/*
 * Checks that hex texts, with or without a hash, pack red into the lowest byte and alpha into the
 * highest, and that anything else is refused.
 */
namespace Ginkgo.Tests;

public class ColorTests
{
    [Theory]
    [InlineData("#FFC45A", 0xff5ac4ffu)]
    [InlineData("0E2C2B80", 0x802b2c0eu)]
    [InlineData("#f00", 0xff0000ffu)]
    public void Hex_texts_become_vertex_bytes(string text, uint packed) => Assert.Equal(packed, Color.Parse(text).Packed);

    [Theory]
    [InlineData("red")]
    [InlineData("#12345")]
    [InlineData("")]
    [InlineData(null)]
    public void Other_texts_are_refused(string? text) => Assert.False(Color.TryParse(text, out _));
}
