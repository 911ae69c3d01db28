namespace Ginkgo;

/// <summary>What happens to a scrolled content at its ends.</summary>
public enum ScrollEnds
{
    /// <summary>It can be pulled a little further and springs back.</summary>
    Elastic,

    /// <summary>It stops.</summary>
    Firm,

    /// <summary>It has none and goes wherever it is moved.</summary>
    Open,
}
