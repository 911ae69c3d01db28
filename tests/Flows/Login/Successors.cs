using Game;
using Game.Data;

namespace Flows;

/// <summary>
/// One player after the other at the same program, whichever way the one before has left:
/// nobody inherits a partner, or anything else.
/// </summary>
public sealed class Successors : Flow
{
    const string Login = "UILogin(Clone)/But_Login", Yes = "UITip(Clone)/Yes";
    const string Partner = "Partner";

    static readonly string[] guests = ["銀杏茶客", "旺角美姐"];

    public override async Task Play(Player player)
    {
        Func<Task>[] waysOut =
        [
            () =>
            {
                AppControll.SDKLogout();
                return player.Click(Yes);
            },
            async () =>
            {
                await player.Server.Stop();
                await player.Click(Yes);
                await player.Server.Start();
            },
            async () =>
            {
                var hall = player.Server.Hall;
                hall.Post(() => hall.Hold(103));
                hall.Post(() => hall.SessionOf(LocalPlayerData.id)?.Cut());
                await player.Until(() => player.Sees(Login), "nobody has answered", seconds: 80);
                hall.Post(() => hall.LetGo(103));
            },
            () => Order(new ClientMessage.ErrorResp_2 { Info = new() { Id = Texts.LogInAgain } }),
            // Only a program that runs the server stays after this one.
            () => Order(new ClientMessage.CloseClientResp_1 { Info = new() { Id = 4 } }),
        ];
        Config.RunsServer = () => true;
        await player.EnterLobby(guests[0]);
        foreach (var (turn, leave) in waysOut.Index())
        {
            LocalPlayerData.Set(Partner, "G12345678");
            await leave();
            await player.LogIn(guests[(turn + 1) % 2]);
            Expect(LocalPlayerData.name == guests[(turn + 1) % 2], "the other one is in the lobby");
            Expect(LocalPlayerData.Get(Partner) == null, $"nothing is left of whoever has left by way {turn + 1}");
        }
        await player.Wait(6);
        Expect(!Ginkgo.Application.IsQuitting, "others play on the server of this program");

        Task Order(Google.Protobuf.IMessage message)
        {
            MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(message));
            return player.Click(Yes);
        }
    }
}
