namespace Game.Hall;

/// <summary>A letter from the house. Who ticks it off doesn't see it again today.</summary>
public sealed class ViewLetter : PopWindowBase
{
    Action? myCallBack;

    public override bool NeedEffectBG => false;

    protected override bool ClearCloseMask => true;

    static string Key => $"Letter_{LocalPlayerData.id}";

    /// <param name="callBack">Runs once: when the letter is closed, or at once if it isn't shown.</param>
    public static void CreateLetter(Action? callBack)
    {
        if (NotToday.IsDue(Key) && ScreenManager.Instance.CreateMenu<ViewLetter>(UIPath.UI_Letter) is { } letter)
            letter.myCallBack = callBack;
        else
            callBack?.Invoke();
    }

    public override void Close()
    {
        var goOn = myCallBack;
        myCallBack = null;
        NotToday.Keep(Key, SceneObject.Find<Toggle>("Panel/Toggle")!.IsOn);
        base.Close();
        goOn?.Invoke();
    }

    protected override void Started()
    {
        base.Started();
        SceneObject.Find<ScrollRect>("Panel/Scroll View")!.NormalizedPosition = System.Numerics.Vector2.UnitY;
    }
}
