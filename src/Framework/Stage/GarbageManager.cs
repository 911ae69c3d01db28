using Ginkgo;
using Quorvel.Core.Event;
using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;

namespace Quorvel.Stage.Core;

/// <summary>Asks once a second to let go of what nobody needs, unless the program is busy: then frames take longer than before.</summary>
public sealed class GarbageManager : IDisposable
{
    const int MostSamples = 60;
    const float BusyFrom = -.2f;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(1);

    readonly SafeEventSource<EventArgs> _unloadRequestEventSource = new();
    readonly Queue<float> _samples = [];
    CancellationTokenSource? _runCts;

    public GarbageManager() => StageApplication.LowMemory += OnLowMemory;

    public SafeEvent<EventArgs> UnloadRequestEvent => _unloadRequestEventSource.Event;

    /// <summary>On the main thread.</summary>
    public void Start()
    {
        _runCts = new();
        Run().Begin();
    }

    public void Stop() => _runCts?.Cancel();

    public void Dispose()
    {
        Stop();
        _runCts?.Dispose();
        _runCts = null;
    }

    async Task Run()
    {
        for (; _runCts is { IsCancellationRequested: false }; await Task.Delay(pause, Application.Clock))
        {
            try
            {
                Sample(1 / Scene.Current.Time.RealDelta);
            }
            catch (Exception failure)
            {
                Logger.Exception(failure);
            }
        }
    }

    void Sample(float framesPerSecond)
    {
        // Before the first frame the rate is endless, and would make the average endless for a minute.
        if (!float.IsFinite(framesPerSecond))
            return;
        _samples.Enqueue(framesPerSecond);
        if (_samples.Count > MostSamples)
            _samples.Dequeue();
        var average = _samples.Average();
        if ((framesPerSecond - average) / average < BusyFrom)
            Logger.Debug($"Low FPS ({framesPerSecond} < {average})");
        else
            _unloadRequestEventSource.BeginInvoke(EventArgs.Empty);
    }

    static void OnLowMemory() => Logger.Error("內存占用过大!");
}
