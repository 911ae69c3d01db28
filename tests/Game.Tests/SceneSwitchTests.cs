using Game;
using Ginkgo;
using static Game.Data.Gender;

namespace GameTests;

public sealed class SceneSwitchTests
{
    /// <summary>Only the lobby offers help to poor players; the login that the player leaves knows nothing of it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_arrives_during_a_switch_reaches_the_new_scene_whenever_in_a_frame_it_was_asked_for(bool isLate) =>
        HeadlessGame.Run(async loop =>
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
                LocalPlayerData.player = new() { Name = "阿明", CreateRoleId = Man, MsgRole = new() };
                SceneManage.Instance.nextScene = SceneManage.Hall;
                MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(
                    new PlayerMessage.GetReliefMoneyResp_1022 { ReliefMoney = 2000 }));
            });
            await HeadlessGame.Until(() => Scene.Current.Find("UIJJJ(Clone)") != null);

            Assert.True(old.IsDestroyed);
            Assert.NotNull(Scene.Current.Find("UIMainInterface(Clone)"));
            Assert.NotNull(Main.Instance.GetComponent<ServerTimeManager>());
            await HeadlessGame.Until(() => Scene.Current.Find("Loading(Clone)") == null);
            LocalPlayerData.Reset();
        });
}
