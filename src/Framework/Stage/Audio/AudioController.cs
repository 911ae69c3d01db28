using System.Runtime.CompilerServices;
using Ginkgo;
using Quorvel.Core.Diagnostics;
using Quorvel.Core.Logging;
using Quorvel.Core.Threading;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Audio;

/// <summary>Plays one clip at a time, and can be awaited until it has ended.</summary>
public sealed class AudioController
{
    readonly Dispatcher _dispatcher;
    readonly SmartAudioSource _source;
    CancellationTokenSource? _waitTokenSource;
    bool _isPlaying;
    float _volume = .5f;

    public AudioController(ComponentManager componentManager, Dispatcher dispatcher)
    {
        _dispatcher = dispatcher;
        _source = componentManager.Create<SmartAudioSource>(source => source.PlayOnAwake = false);
    }

    public delegate AudioController Factory();

    /// <summary>What was played last.</summary>
    public SmartAudioClip? Clip { get; private set; }

    /// <summary>A paused clip counts, too.</summary>
    public bool IsPlaying =>
        _isPlaying && _dispatcher.Invoke(() => _isPlaying &= _source.IsPlaying ? _source.Time < Clip!.Length : _source.Time != 0);

    /// <summary>In seconds. Read in one frame: a clip that ends between two looks would have all its length before it again.</summary>
    public float TimeLeft => _dispatcher.Invoke(() => IsPlaying ? Clip!.Length - _source.Time : 0);

    public float Volume
    {
        get => _volume;
        set
        {
            if (_volume == value)
                return;
            _volume = value;
            if (IsPlaying)
                _source.Volume = value;
        }
    }

    public void Play(SmartAudioClip clip, bool loop = false)
    {
        using var timed = Stopwatch.Start(milliseconds => $"Audio Play: {milliseconds}ms");
        (_isPlaying, Clip) = (true, clip);
        Logger.Debug($"Audio.Play: {Environment.CurrentManagedThreadId}");
        _dispatcher.Invoke(() =>
        {
            _source.Stop();
            _source.Volume = _volume;
            _source.Loop = loop;
            _source.Clip = clip;
            _source.Time = 0;
            _source.Mute = false;
            _source.Play();
            _waitTokenSource = new();
        });
    }

    /// <summary>Whoever waits for the end is told that there will be none.</summary>
    public void Stop()
    {
        _isPlaying = false;
        _source.Stop();
        _waitTokenSource?.Cancel();
        _waitTokenSource?.Dispose();
        _waitTokenSource = null;
    }

    public async Task Wait()
    {
        while (IsPlaying)
        {
            var rest = TimeSpan.FromMilliseconds(MathF.Ceiling(TimeLeft * 1000));
            await Task.Delay(rest, Application.Clock, _waitTokenSource?.Token ?? default);
        }
    }

    public TaskAwaiter GetAwaiter() => Wait().GetAwaiter();

    public void Destroy() => _source.Destroy();
}
