using System.Net;

namespace Game;

/// <summary>How a web request has ended.</summary>
/// <param name="Status">None if no answer has come.</param>
/// <param name="Text">The whole answer, also that of a refusal.</param>
/// <param name="Error">Why no answer has come.</param>
public sealed record HttpAnswer(HttpStatusCode? Status, string Text, Exception? Error = null)
{
    public bool IsSuccess => (int?)Status is >= 200 and < 300;
}
