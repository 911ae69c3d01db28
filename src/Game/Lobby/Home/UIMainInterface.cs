/*
 * Starts the lobby's music and match notices, then keeps the connection text in step with network
 * events until the screen is destroyed.
 */
namespace Game.Hall;

/// <summary>Where a player arrives after the login.</summary>
public sealed class UIMainInterface : IL_UIBase
{
    SceneObject? reloginObj;

    protected override void Started()
    {
        SceneObject.AddComponent<Fight.FightNotify>();
        Globle.AudioManager.PlayMusic("misc_bgm0");
        SceneObject.Find<Text>("Name")?.Content = LocalPlayerData.name;
        RegistButtonAction("Exit", () => AppControll.AppExit(isQuitGame: false));
        NetControl.instance.connected += ShowLine;
        NetControl.instance.disconnect += ShowLine;
        NetControl.instance.error += OnNetWorkError;
        // The events only tell of later changes, so the present state is written here once.
        ShowLine();
    }

    protected override void Destroyed()
    {
        NetControl.instance.connected -= ShowLine;
        NetControl.instance.disconnect -= ShowLine;
        NetControl.instance.error -= OnNetWorkError;
    }

    void ShowLine() => SetText("Line", NetControl.IsConnect ? "已連線" : "網絡連接中");

    void OnNetWorkError()
    {
        // Errors may repeat while the prompt is up; another is loaded only once the last is gone.
        if (!reloginObj.IsAlive())
            reloginObj = AssetManage.Instance.LoadSceneObject("ReLogin");
    }
}
