using Quorvel.Core.Collections;
using Quorvel.Core.Enum;
using Quorvel.Core.Threading;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Audio;

/// <summary>Plays clips on channels, each of which can be switched off for good.</summary>
public sealed class AudioManager
{
    readonly Dictionary<ChannelType, Channel> _channels = [];

    public AudioManager(Dispatcher dispatcher, Channel.Factory channelFactory) => dispatcher.Invoke(() =>
    {
        foreach (var type in EnumEx.GetValues<ChannelType>())
        {
            var kind = type.GetAttributeOrDefault<ChannelAttribute>() ?? new();
            _channels[type] = channelFactory(kind.Loop, kind.SingleChannel);
            _channels[type].Volume = Player.GetInt(KeyOf(type), 1);
        }
    });

    /// <summary>For the program's own use.</summary>
    public int Volume { get; set; } = 1;

    public ReadOnlyDictionary<ChannelType, Channel> Channels => _channels.AsReadOnlyDictionary();

    public AudioController Play(SmartAudioClip clip, ChannelType channel) => _channels[channel].Play(clip);

    public void Stop(ChannelType channel) => _channels[channel].Stop();

    /// <summary>Switches a channel on or off, for this start and all later ones.</summary>
    public void SetVolume(ChannelType type, bool isOpen)
    {
        var volume = isOpen ? 1 : 0;
        if (_channels.TryGetValue(type, out var channel))
            channel.Volume = volume;
        Player.SetInt(KeyOf(type), volume);
    }

    public bool GetVolume(ChannelType type) => Player.GetInt(KeyOf(type), 1) == 1;

    static string KeyOf(ChannelType type) => $"Volume_{type}";
}
