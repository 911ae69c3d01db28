namespace Game.Fight;

/// <summary>Gives one gift after the other to somebody at the table. Meanwhile the game goes on below the window.</summary>
public sealed class ViewGift : PopWindowBase
{
    readonly TableEvents eventTable = new();

    /// <summary>Who gets the gifts; whoever opens the window says so.</summary>
    public static string playerId { get; set; } = "";

    public override bool NeedEffectBG => false;

    protected override bool ClearCloseMask => true;

    protected override bool EnableCloseMask => false;

    protected override void Created()
    {
        base.Created();
        EnableCloseMaskRayCast = false;
        if (FightManager.Instance is null)
            return;
        eventTable.AddLeaving(Close);
        eventTable.Add(GameEventType.OnResult, _ => Close());
        eventTable.Follow(this);
    }

    protected override void Started()
    {
        base.Started();
        var receiver = FightManager.Instance?.localPlayerInfo?.OtherMsgPlayerInfo.FirstOrDefault(player => player.PlayerId == playerId);
        if (receiver != null)
        {
            SetPlainText("Panel/Name", receiver.PlayerName);
            PlayerKit.SetSeatHead(SceneObject.Find("Panel/Head")!, receiver.Ioc, receiver.MsgRoleInfo?.Id ?? 0, receiver.UseHeadBoxId);
        }
        var gifts = new TableGifts(SceneObject.Find("Panel/Scroll View/Viewport/Content")!, SceneObject.Find("Panel/Scroll View/Empty")!);
        gifts.Show(playerId);
    }
}
