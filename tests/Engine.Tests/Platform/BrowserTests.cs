/*
 * Checks that Browser.Open logs exactly one refusal for addresses of other schemes, plain paths,
 * bare host names and empty text.
 */
namespace Ginkgo.Tests.Platform;

public class BrowserTests
{
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("/usr/bin/env")]
    [InlineData("mailto:someone@example.org")]
    [InlineData("example.org")]
    [InlineData("")]
    public void Only_web_addresses_are_opened(string address)
    {
        using var log = new LogLines("isn't opened: " + address);
        Browser.Open(address);
        Assert.Single(log.All);
    }
}
