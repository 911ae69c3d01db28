namespace Ginkgo;

/// <summary>All movements that are under way or wait for their turn.</summary>
public sealed class TweenList(Time time)
{
    readonly List<Tween> tweens = [];

    internal void Add(Tween tween) => tweens.Add(tween);

    internal void StopAll(SceneObject target)
    {
        foreach (var tween in tweens)
        {
            if (tween.Object == target)
                tween.Stop();
        }
    }

    internal void Run()
    {
        // A movement that begins at the end of another must stand at its start before anybody sees it, so it has its turn here too.
        for (var i = 0; i < tweens.Count; i++)
            Advance(tweens[i]);
        tweens.RemoveAll(static tween => tween.IsOver);
    }

    void Advance(Tween tween)
    {
        try
        {
            tween.Advance(time);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            tween.Stop();
        }
    }
}
