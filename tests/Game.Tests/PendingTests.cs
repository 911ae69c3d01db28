using Game;
using Ginkgo;

namespace GameTests;

public sealed class PendingTests
{
    [Fact]
    public void A_request_ends_with_its_answer_a_refusal_a_new_line_or_after_a_time() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        await HeadlessGame.Until(() => NetControl.IsConnect);
        var button = Scene.Current.Find("UILogin(Clone)/But_Login")!.GetComponent<Button>()!;
        var ends = new List<string>();

        var pending = Ask();
        Assert.False(button.IsUsable);
        await hear(new PlayerMessage.UpdatePlayerTitleResp_1008());
        Assert.False(pending.IsOver);
        await hear(new PlayerMessage.UpdatePlayerNameResp_1006());
        Assert.True(button.IsUsable);

        Ask();
        await hear(new ClientMessage.ErrorResp_2());
        Ask();
        NetControl.instance.ConnectToServer();
        await HeadlessGame.Until(() => ends.Count == 3);
        // On a busy machine the line could break once more within these seconds, and end the request.
        NetControl.instance.EndSession();
        var begin = Scene.Current.Time.Now;
        Ask();
        await HeadlessGame.Until(() => ends.Count == 4);
        Assert.Equal("Answer Error Reconnect Timeout", string.Join(' ', ends));
        Assert.InRange(Scene.Current.Time.Now - begin, 7.9, 8.2);

        Pending Ask()
        {
            var asked = Pending.Send<PlayerMessage.UpdatePlayerNameResp_1006>(new PlayerMessage.UpdatePlayerNameReq_1006(), button);
            asked.Ended += end => ends.Add($"{end}");
            return asked;
        }
    });
}
