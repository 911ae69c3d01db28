/*
 * Hands each clip to an AudioController and keeps the controllers for reuse. The constructor
 * prepares them: one for a single channel, several otherwise. Play then takes the single one even
 * if it is busy, which cuts off its clip, or else the first idle one, and makes another when all
 * are busy. The volume is kept here, too, so that controllers made later start with it.
 */
using Quorvel.Core.Logging;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Audio;

/// <summary>Plays clips over each other, each on a controller of its own, or one after the other on a single one.</summary>
public sealed class Channel
{
    const int _spareMin = 5, _spareMax = 10;

    readonly bool _loop, _singleChannel;
    readonly AudioController.Factory _audioControllerFactory;
    readonly List<AudioController> _controllers = [];
    float _volume = 1;

    public Channel(bool loop, bool singleChannel, AudioController.Factory audioControllerFactory)
    {
        _loop = loop;
        _singleChannel = singleChannel;
        _audioControllerFactory = audioControllerFactory;
        // Comes last, because it reads the fields set above.
        Prepare();
    }

    public delegate Channel Factory(bool loop, bool singleChannel);

    public float Volume
    {
        get => _volume;
        set
        {
            if (_volume == value)
                return;
            _volume = value;
            // Controllers that are playing change at once; idle ones keep the value for their next
            // clip.
            _controllers.ForEach(controller => controller.Volume = value);
        }
    }

    /// <summary>
    /// The controller returned can be awaited or stopped, but use it only while this clip plays:
    /// afterwards another Play may take it, and stopping it would end that clip.
    /// </summary>
    public AudioController Play(SmartAudioClip clip)
    {
        var controller = GetAvailableController();
        controller.Play(clip, _loop);
        return controller;
    }

    /// <summary>
    /// Paused clips are stopped, too, since IsPlaying counts them. The controllers stay in the list
    /// for the next clips.
    /// </summary>
    public void Stop() => _controllers.FindAll(controller => controller.IsPlaying).ForEach(controller => controller.Stop());

    /// <summary>Sounds begin sooner on controllers that are there already.</summary>
    void Prepare()
    {
        if (_singleChannel)
        {
            CreateController();
            return;
        }
        var spare = _controllers.FindAll(controller => !controller.IsPlaying);
        Logger.Info($"Current Spare: {spare.Count}");
        // The constructor calls this with an empty list, so a new channel gets five controllers.
        for (var count = spare.Count; count < _spareMin; count++)
            CreateController();
        foreach (var controller in spare.SkipLast(_spareMax))
        {
            controller.Destroy();
            _controllers.Remove(controller);
        }
    }

    AudioController GetAvailableController() =>
        _controllers.Find(controller => _singleChannel || !controller.IsPlaying) ?? CreateController();

    AudioController CreateController()
    {
        var controller = _audioControllerFactory();
        // A controller starts at .5 by itself, so without this it would ignore the channel's
        // volume.
        controller.Volume = _volume;
        _controllers.Add(controller);
        return controller;
    }
}
