/*
 * Looks up orders and takes payments over HTTP, asking the hall for both and turning its answer
 * into a status code.
 */
using Microsoft.AspNetCore.Http;
using Practice.Hall;

namespace Practice.Gateway;

/// <summary>Where a host asks what an order is, and says that it has been paid.</summary>
sealed class OrderDoor(HallLoop hall)
{
    const int LongestProduct = 100;

    public async Task Tell(HttpContext context, string number)
    {
        if (await hall.Ask(() => hall.Orders.Find(number)) is { } receipt)
            await context.Response.WriteAsJsonAsync(receipt);
        else
            context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    public async Task TakePayment(HttpContext context, string number)
    {
        // One character over the limit, so a body of 150 characters reaches Pay as 101 and isn't
        // mistaken for its first 100.
        var text = new char[LongestProduct + 1];
        using var reader = new StreamReader(context.Request.Body);
        var product = new string(text, 0, await reader.ReadBlockAsync(text));
        if (await hall.Ask(() => hall.Orders.Pay(number, product)) != 0)
            context.Response.StatusCode = StatusCodes.Status402PaymentRequired;
    }
}
