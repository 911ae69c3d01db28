namespace Game;

/// <summary>Calls back once after a time, unless its object is gone before.</summary>
public sealed class UpdateTimer : IL_MonoBase
{
    public static UpdateTimer Create(SceneObject go, float duartion, Action? callback)
    {
        var timer = go.AddComponent<UpdateTimer>();
        timer.ILInvoke(() =>
        {
            timer.Destroy();
            callback?.Invoke();
        }, duartion);
        return timer;
    }
}
