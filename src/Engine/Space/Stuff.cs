namespace Ginkgo;

/// <summary>What a surface is made of: each answers the light in its own way. They are drawn in this order.</summary>
public enum Stuff : byte
{
    Cloth,
    Skin,
    Hair,
    Gold,

    /// <summary>A picture that brings its own light; where it is clear there is no surface.</summary>
    Picture,

    /// <summary>Drawn on something else, as the features of a face: it has no light of its own and lies over what is below it.</summary>
    Drawn,

    /// <summary>Shadow, shine, glass and steam: whatever lies behind it can still be seen.</summary>
    Sheer,
}
