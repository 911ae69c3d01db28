namespace Game.Fight;

/// <summary>The screen of the card table: puts its parts together, and tells what lies round the cards.</summary>
public sealed class FightUIControler : IL_UIBase
{
    const int Ready = 1;

    public static FightUIControler Instance { get; private set; } = null!;

    protected override void Created()
    {
        base.Created();
        Instance = this;
        SceneObject.AddComponent<ViewPlayerData>();
        SceneObject.AddComponent<UI.ViewHandMahJong>();
    }

    protected override void Started()
    {
        Globle.AudioManager.PlayMusic("misc_bgm1");
        if (FightManager.Instance.paiJuInfo!.State != TableFollower.Playing)
            GetReady();
    }

    static void GetReady() => NetControl.Request(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = Ready }, ProtobuffMerge.GameEngine);
}
