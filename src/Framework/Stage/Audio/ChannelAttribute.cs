namespace Quorvel.Stage.Core.Audio;

/// <summary>How the clips of a channel are played.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChannelAttribute(bool loop = false, bool singleChannel = false) : Attribute
{
    public bool Loop => loop;

    /// <summary>A new clip takes the place of the old one.</summary>
    public bool SingleChannel => singleChannel;
}
