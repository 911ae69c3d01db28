namespace Ginkgo;

/// <summary>How a control shows its states.</summary>
public enum Transition
{
    Style,
    None,
}
