using System.Collections;

namespace Game;

/// <summary>The base of every script of the game: brings the class that a template names, and leaves with its scene.</summary>
public abstract class MonoBase : Component
{
    /// <summary>Full name of a further class to put on the same object; templates set it.</summary>
    public string ILClassName { get; set; } = "";

    /// <summary>Whether the whole object goes when the scene changes. Whoever lives on clears this.</summary>
    public bool DestroyOnLoadScene { get; set; } = true;

    /// <summary>The scene is about to change.</summary>
    protected internal virtual void OnLoadScene()
    {
        if (!DestroyOnLoadScene)
            return;
        if (SceneObject.IsKept)
            Log.Error($"{GetType().Name} would take {Name} along: it has to clear {nameof(DestroyOnLoadScene)}");
        else
            SceneObject.Destroy();
    }

    public Routine StartILRoutine(IEnumerator routine) => StartRoutine(routine);

    public void ILInvoke(Action method, float time) => After(time, method);

    /// <summary>Calls after <paramref name="time"/> seconds, and then every <paramref name="rate"/> seconds.</summary>
    public void ILInvokeRepeating(Action method, float time, float rate) => Every(rate, method, first: time);

    public void ILCancelInvoke() => CancelTimers();

    protected override void Created()
    {
        if (ILClassName.Length > 0)
            SceneObject.AddComponent(ILClassName);
    }
}
