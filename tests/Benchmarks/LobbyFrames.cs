using BenchmarkDotNet.Attributes;
using Game;
using static Game.Data.Gender;

namespace Benchmarks;

/// <summary>What a frame of the lobby costs, with the player's figure and falling leaves.</summary>
public class LobbyFrames : ScreenFrames
{
    protected override void OpenScreen()
    {
        var figure = new PlayerMessage.MsgRole { Id = Woman, LastTime = -1 };
        LocalPlayerData.player = new()
        {
            Id = "own", Name = "銀杏茶客", Lv = 21, Money = 12_860_000, CreateRoleId = Woman, MsgRole = figure, Ioc = "2", PetFightTId = 1,
        };
        RoleManager.myRoleList[2] = figure;
        AssetManage.Instance.LoadSceneObject(UIPath.UI_MainInterface);
    }

    [Benchmark(Description = "the lobby at rest")]
    public void Rest() => Step();
}
