using Game;
using Ginkgo;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Practice.Hall;

namespace Flows;

/// <summary>The servers are stopped when somebody wants to log in.</summary>
public sealed class Maintenance : Flow
{
    public const string Reload = "UIMaintainPopup(Clone)/inner/Button";

    static readonly string[] subjects = ["modes/friends", "modes/cup", "modes/guild", "modes/boss", "modes/fast"];

    public override async Task Play(Player player)
    {
        await player.StartGame();
        await player.Until(() => player.CanClick("UILogin(Clone)/But_Login"), "the login screen is there");
        await player.Until(() => NetControl.IsConnect, "the line is open");
        await using var pictures = await Serve();
        var hall = player.Server.Hall;
        var stop = new ServerStop(hall.Clock.GetUtcNow().AddSeconds(3727), "親愛的茶客：\n今天清晨打掃茶樓，換上新的燈籠。")
        {
            Images = [.. subjects.Select((_, index) => $"{pictures.Urls.First()}/{index}******https://example.org/{index}")],
            Videos = ["https://example.org/film"],
        };
        await player.Until(() => NetControl.IsConnect, "the line is open");
        await player.Type("旺角美姐");
        hall.Post(() => hall.Announce(stop));
        await player.Until(() => player.CanClick(Reload), "the notice is there");
        var row = Scene.Current.Find("UIMaintainPopup(Clone)/inner/Scroll View/Viewport/Content")!;
        await player.Until(() => row.GetComponentsBelow<RawImage>().Count(image => image.Enabled) == subjects.Length,
            "its pictures have come");
    }

    /// <summary>Puts pictures of the game on the web, as a notice shows them.</summary>
    static async Task<WebApplication> Serve()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore();
        var web = builder.Build();
        foreach (var (index, subject) in subjects.Index())
        {
            var whole = AssetManage.Instance.GetSprite(subject)!.ReadPixels();
            var width = whole.Height * 4 / 3;
            var picture = whole.Cut(whole.Width - width, 0, width, whole.Height).ToPng();
            web.MapGet($"/{index}", () => Results.Bytes(picture, "image/png"));
        }
        web.Urls.Add("http://127.0.0.1:0");
        await Task.Run(() => web.StartAsync());
        return web;
    }
}
