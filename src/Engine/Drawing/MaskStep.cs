namespace Ginkgo;

/// <summary>What drawing a graphic does to the shaped masks.</summary>
enum MaskStep
{
    /// <summary>Nothing: it shows within the masks that are open.</summary>
    None,

    /// <summary>It becomes a mask itself.</summary>
    Open,
    Close,
}
