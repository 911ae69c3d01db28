namespace Ginkgo;

/// <summary>How a kind of control looks in each of its states, and how fast it goes from one to the other.</summary>
public sealed class ControlStyle(string name, IReadOnlyDictionary<ControlState, StateLook> looks) : IAsset
{
    static readonly StateLook unchanged = new();

    public string Name => name;

    /// <summary>Seconds until the pointer's coming or going shows.</summary>
    public float HoverTime { get; init; } = .1f;
    public float PressTime { get; init; } = .06f;
    public float ReleaseTime { get; init; } = .12f;

    public StateLook this[ControlState state] => looks.GetValueOrDefault(state, unchanged);
}
