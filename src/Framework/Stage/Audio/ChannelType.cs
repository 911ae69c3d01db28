/*
 * Lists the channels that AudioManager builds. Each name is part of a saved key, such as
 * "Volume_Music", so renaming one loses its stored switch.
 */
namespace Quorvel.Stage.Core.Audio;

public enum ChannelType
{
    [Channel(loop: true, singleChannel: true)]
    Music,
    /// <summary>
    /// Without an attribute, clips play once and may overlap.
    /// </summary>
    Voice,
    Effect,
}
