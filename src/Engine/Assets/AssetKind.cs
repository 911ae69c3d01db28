namespace Ginkgo;

/// <summary>What an archive can hold. One name may stand for several kinds.</summary>
public enum AssetKind : byte
{
    Template,
    Sprite,
    Atlas,
    Texture,
    Material,
    Mesh,
    Clip,
    Sound,
    Text,
    Font,
    Style,
    Skeleton,

    /// <summary>A texture's copy of half its size, under the same name. Nobody asks for it but the texture.</summary>
    HalfTexture,
}
