namespace Packer.Figures;

/// <summary>What a part is made of: each answers the light in its own way.</summary>
public enum Stuff
{
    Cloth,
    Skin,
    Hair,
    Gold,
    /// <summary>Drawn on something else, as the features of a face: it has no light of its own and lies over what is below it.</summary>
    Drawn,
    /// <summary>A picture that brings its own light.</summary>
    Picture,
}
