namespace Ginkgo;

/// <summary>Runs everything that a frame calls: whatever fails is logged, and the frame goes on. Says whether all went well.</summary>
public static class Guard
{
    public static bool Run(Action action) => Run(action, static action => action());

    public static bool Run<T>(T target, Action<T> action)
    {
        try
        {
            action(target);
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return false;
        }
    }
}
