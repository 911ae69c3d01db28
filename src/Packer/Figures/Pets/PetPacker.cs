/*
 * Collects the packed assets of one pet under a shared path. Pack takes the skeleton and clips
 * from one PetMaker and each mesh stage from another, then writes a template that links to them by
 * path, so the names used for packing and for linking must stay the same.
 */
using Packer.Figures.Output;

namespace Packer.Figures.Pets;

/// <summary>Packs all that belongs to one pet: skeleton, mesh, clips, and the template that holds them together over its shadow.</summary>
static class PetPacker
{
    public static IReadOnlyList<PackedAsset> Pack(string folder, string name, Pet pet)
    {
        // This maker serves the skeleton and clips only. Each stage below builds its own, since
        // coarseness is fixed in the constructor and Mesh rescales its drawings.
        var maker = new PetMaker(name, pet);
        var path = folder + name;
        // Kept as an array because the clips are read twice, once for packing and once for their
        // links; Clips would otherwise sample all poses again.
        var clips = maker.Clips().ToArray();
        return
        [
            PackedAsset.Compress(AssetKind.Skeleton, path, maker.Skeleton.Write()),
            .. FigurePacker.Stages.Select(stage => PackedAsset.Compress(AssetKind.Mesh, path + stage.Ending, new PetMaker(name, pet, stage.Coarse).Mesh().Write())),
            .. clips.Select(clip => PackedAsset.Compress(AssetKind.Clip, $"{path}/{clip.Name}", clip.Write())),
            PackedAsset.Compress(AssetKind.Template, path, TemplateFormat.Write(
            [
                new(name, -1, IsHidden: false, Layers.Default,
                [
                    new(nameof(Transform), []),
                    new(nameof(Rig), [new(nameof(Rig.Skeleton), new AssetLink(AssetKind.Skeleton, path))]),
                    new(nameof(SkinnedMeshRenderer), [new(nameof(SkinnedMeshRenderer.Mesh), new AssetLink(AssetKind.Mesh, path))]),
                    new(nameof(Animator),
                    [
                        new(nameof(Animator.Clips), clips.Select(clip => new AssetLink(AssetKind.Clip, $"{path}/{clip.Name}")).ToArray()),
                        new(nameof(Animator.Opening), PetMaker.Idle), new(nameof(Animator.Idle), PetMaker.Idle),
                    ]),
                ]),
                new("Shadow", 0, IsHidden: pet.SitsHigh, Layers.Default,
                [
                    new(nameof(Transform), [new(nameof(Transform.LocalScale), new Vector3(.42f * Units.PetSize))]),
                    new(nameof(MeshFilter), [new(nameof(MeshFilter.Mesh), new AssetLink(AssetKind.Mesh, folder + "shadow"))]),
                    new(nameof(MeshRenderer), []),
                ]),
            ])),
        ];
    }
}
