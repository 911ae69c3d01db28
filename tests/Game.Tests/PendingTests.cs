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
        Assert.True(pending.IsOver);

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

        // A double click that is slower than the answer meets a button that rests, unless it is meant to be pressed quickly.
        await HeadlessGame.Until(() => button.IsUsable);
        begin = Scene.Current.Time.Now;
        Ask();
        await hear(new ClientMessage.ErrorResp_2());
        await HeadlessGame.Until(() => button.IsUsable);
        Assert.InRange(Scene.Current.Time.Now - begin, .35, .6);
        Ask().FreeWithAnswer();
        await hear(new ClientMessage.ErrorResp_2());
        Assert.True(button.IsUsable);

        // What a window waits for counts for half a minute, and a reward for longer. The button is free all the same.
        begin = Scene.Current.Time.Now;
        var (shown, given) = (Ask().EvenIfLate(), Ask().HoweverLate());
        await HeadlessGame.Until(() => button.IsUsable);
        Assert.InRange(Scene.Current.Time.Now - begin, 7.9, 8.2);
        Assert.Equal((false, false), (shown.IsOver, given.IsOver));
        await HeadlessGame.Until(() => shown.IsOver);
        Assert.InRange(Scene.Current.Time.Now - begin, 29.9, 30.2);
        await hear(new PlayerMessage.UpdatePlayerNameResp_1006());
        Assert.Equal(["Timeout", "Answer"], ends.TakeLast(2));

        // What one request still holds, the end of another doesn't free.
        Ask();
        Pending.Send<PlayerMessage.UpdatePlayerIocResp_1007>(new PlayerMessage.UpdatePlayerIocReq_1007(), button).FreeWithAnswer();
        await hear(new PlayerMessage.UpdatePlayerIocResp_1007());
        Assert.False(button.IsUsable);

        Pending Ask()
        {
            var asked = Pending.Send<PlayerMessage.UpdatePlayerNameResp_1006>(new PlayerMessage.UpdatePlayerNameReq_1006(), button);
            asked.Ended += end => ends.Add($"{end}");
            return asked;
        }
    });
}
