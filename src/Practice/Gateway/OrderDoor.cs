using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Practice.Hall;

namespace Practice.Gateway;

/// <summary>Where a host asks what an order is, and says that it has been paid.</summary>
sealed class OrderDoor(HallLoop hall)
{
    const int LongestProduct = 100;

    public void Map(WebApplication web)
    {
        web.MapGet("/order/{number}", context => Answer(context, async () =>
            await hall.Ask(() => hall.Orders.Find(NumberIn(context))) is { } receipt ? Results.Json(receipt) : Results.NotFound()));
        web.MapPost("/order/{number}/paid", context => Answer(context, async () =>
        {
            var text = new char[LongestProduct + 1];
            using var reader = new StreamReader(context.Request.Body);
            var product = new string(text, 0, await reader.ReadBlockAsync(text));
            return await hall.Ask(() => hall.Orders.Pay(NumberIn(context), product)) is 0 ? Results.Ok() : Results.StatusCode(StatusCodes.Status402PaymentRequired);
        }));
    }

    static string NumberIn(HttpContext context) => $"{context.Request.RouteValues["number"]}";

    /// <summary>Browsers name the page that asks; no web page has any business here.</summary>
    static async Task Answer(HttpContext context, Func<Task<IResult>> answer)
    {
        var result = context.Request.Headers.ContainsKey("Origin") ? Results.StatusCode(StatusCodes.Status403Forbidden) : await answer();
        await result.ExecuteAsync(context);
    }
}
