/*
 * Holds one asset, normal or atlas, and leads callers to the right type. Kind is read from the
 * base's discriminator, and Clone and the Switch methods choose by it. Whatever is not an atlas
 * takes the normal case.
 */
using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>An asset of either kind.</summary>
public sealed class AssetDataSetUnion : Union<NormalAssetData, AtlasAssetData>
{
    public AssetDataSetUnion(NormalAssetData item) : base(item) { }

    public AssetDataSetUnion(AtlasAssetData item) : base(item) { }

    /// <summary>
    /// The numbers must match the discriminators of the base's first and second type, because Kind
    /// is a plain cast.
    /// </summary>
    public enum ItemKind : byte
    {
        NormalAssetData = 1,
        AtlasAssetData = 2,
    }

    public ItemKind Kind => (ItemKind)Discriminator;

    public NormalAssetData NormalAssetData => First;

    public AtlasAssetData AtlasAssetData => Second;

    /// <summary>
    /// Copies through the constructors of the data classes, which read every field. ManifestManager
    /// relies on this to find damage early.
    /// </summary>
    public AssetDataSetUnion Clone() =>
        Kind == ItemKind.AtlasAssetData ? new(new AtlasAssetData(AtlasAssetData)) : new(new NormalAssetData(NormalAssetData));

    /// <summary>
    /// The delegate for the kind at hand must not be null; the other one isn't touched and may be.
    /// </summary>
    public void Switch(Action? caseDefault, Action<NormalAssetData>? caseNormalAssetData, Action<AtlasAssetData>? caseAtlasAssetData)
    {
        if (Kind == ItemKind.AtlasAssetData)
            caseAtlasAssetData!(AtlasAssetData);
        else
            caseNormalAssetData!(NormalAssetData);
    }

    public R Switch<R>(Func<R>? caseDefault, Func<NormalAssetData, R>? caseNormalAssetData, Func<AtlasAssetData, R>? caseAtlasAssetData) =>
        Kind == ItemKind.AtlasAssetData ? caseAtlasAssetData!(AtlasAssetData) : caseNormalAssetData!(NormalAssetData);

    /// <summary>
    /// Passing the state along lets callers use static lambdas that capture nothing.
    /// </summary>
    public void Switch<S>(
        S state, Action<S>? caseDefault,
        Action<S, NormalAssetData>? caseNormalAssetData, Action<S, AtlasAssetData>? caseAtlasAssetData)
    {
        if (Kind == ItemKind.AtlasAssetData)
            caseAtlasAssetData!(state, AtlasAssetData);
        else
            caseNormalAssetData!(state, NormalAssetData);
    }

    public R Switch<S, R>(
        S state, Func<S, R>? caseDefault,
        Func<S, NormalAssetData, R>? caseNormalAssetData, Func<S, AtlasAssetData, R>? caseAtlasAssetData) =>
        Kind == ItemKind.AtlasAssetData ? caseAtlasAssetData!(state, AtlasAssetData) : caseNormalAssetData!(state, NormalAssetData);
}
