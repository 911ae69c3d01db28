using Game;
using Ginkgo;

namespace GameTests;

public sealed class SceneSwitchTests
{
    /// <summary>The old login scene would lead to the lobby, too, but only the new one can: a switch under way takes no other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_arrives_during_a_switch_reaches_the_new_scene_whenever_in_a_frame_it_was_asked_for(bool isLate) => HeadlessGame.Run(async loop =>
    {
        await using var server = await HeadlessGame.Start(loop);
        await HeadlessGame.Until(() => NetControl.IsConnect);
        var old = Scene.Current.Find("UILogin(Clone)")!;

        var isAsked = false;
        var moment = isLate ? loop.Move : loop.Receive;
        moment.Add(() =>
        {
            if (isAsked)
                return;
            isAsked = true;
            SceneManage.Instance.nextScene = SceneManage.Login;
            var answer = ProtobuffMerge.GetBytes(new EngineMessage.LoginResp_103 { MsgPlayer = new() { Name = "阿明", CreateRoleId = 1, MsgRole = new() } });
            MessageManager.Instance.AddMessage(answer);
        });
        await HeadlessGame.Until(() => Scene.Current.Find("UIMainInterface(Clone)") != null);

        Assert.True(old.IsDestroyed);
        Assert.Null(Scene.Current.Find("UILogin(Clone)"));
        Assert.Equal("阿明", LocalPlayerData.name);
        Assert.NotNull(Main.Instance.GetComponent<ServerTimeManager>());
        await HeadlessGame.Until(() => Scene.Current.Find("Loading(Clone)") == null);
    });
}
