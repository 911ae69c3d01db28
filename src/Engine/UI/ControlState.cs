namespace Ginkgo;

/// <summary>The states of a control. Later ones are laid over earlier ones: a pressed control is under the pointer, too.</summary>
public enum ControlState
{
    Normal,
    Off,
    On,
    Focused,
    Hovered,
    Pressed,
    Disabled,
}
