using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// Three rains are played to their end: one in peace, one whose answer is lost, one that ends before the login on a new line.
/// Each pays once what its window says.
/// </summary>
public sealed class RainGame : EventFlow
{
    const int Report = 10817;
    const string Page = "UIRedPocket(Clone)/Panel", Start = $"{Page}/StartPanel/StartBtn";
    const string Packets = $"{Page}/GamePanel/BagRoot", Result = $"{Page}/ResultPanel/RedBag";

    Player player = null!;

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        await EnterFestival(player);
        await Catch(() => Task.CompletedTask);
        await player.Click("UIMainInterface(Clone)/TopRightPart/RedPocket");
        await player.Until(() => player.Read($"{Start}/LingQu/Msg/Value") == "0/1", "a rain can be played once");
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees(Page), "the back key leaves the start");

        SetClock(festival.AddHours(3));
        await Catch(() =>
        {
            player.Server.Hall.Post(() => player.Server.Hall.LoseAnswerTo(Report));
            return Task.CompletedTask;
        });
        SetClock(festival.AddHours(6));
        await Catch(CutUntilItIsOver);
    }

    async Task CutUntilItIsOver()
    {
        const int Login = 103;
        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        hall.Post(() =>
        {
            hall.Hold(Login);
            hall.SessionOf(id)?.Cut();
        });
        await player.Until(() => player.Read($"{Page}/GamePanel/Time/Value") == "0:0", "the rain is over");
        await player.Wait(1);
        Expect(NetControl.IsConnect && !LocalPlayerData.isLogin, "the line is open, and nobody logged in");
        hall.Post(() => hall.LetGo(Login));
    }

    /// <param name="disturb">What happens in the last seconds.</param>
    async Task Catch(Func<Task> disturb)
    {
        await player.Until(() => player.Sees("UIMainInterface(Clone)/TopRightPart/RedPocket/RedPoint"), "it rains");
        var gold = LocalPlayerData.money;
        await player.Click("UIMainInterface(Clone)/TopRightPart/RedPocket");
        await BeginRain(player);
        await player.Until(() => player.Sees(Packets) && player.Read($"{Page}/GamePanel/Time/Value") == "0:25", "packets fall");
        await player.Press(new(Key.Escape));

        var caught = 0;
        while (player.Read($"{Page}/GamePanel/Time/Value") != "0:3")
        {
            var packet = player.Find<RectTransform>(Packets).Children.ToArray().FirstOrDefault(packet =>
                packet.SceneObject.Find("Falling/Icon") is { IsShown: true } && MathF.Abs(packet.LocalPosition.Y) < 300);
            if (packet != null)
            {
                caught += int.Parse(packet.Name);
                packet.SceneObject.Find<UITrigger>("Falling/Icon")!.onClickDown!(packet.SceneObject);
            }
            await player.Wait(.4f);
        }
        Expect(player.Read($"{Page}/GamePanel/Score/Value") == $"{caught}", "the score counts what was caught");

        await disturb();
        await player.Until(() => player.Sees(Result), "the result is there");
        Expect(player.Read($"{Result}/Num/Value") == $"{caught}", "the house has counted the same");
        await player.Click($"{Result}/GetBtn");
        await player.Wait(2);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        var paid = caught switch { < 100 => 300, < 200 => 500, < 300 => 800, _ => 1000 };
        await player.Until(() => LocalPlayerData.money == gold + paid, "the gold has come once");
    }
}
