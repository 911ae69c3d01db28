using Quorvel.Stage.Core;

namespace Game.General;

/// <summary>Lets the clothes of a figure follow its bones.</summary>
/// <remarks>
/// Surfaces hang on the body's own nodes, all by the same matrices. Other nodes of a garment that bear the name of a bone are moved to it
/// in every frame, after the animation.
/// </remarks>
public sealed class @sync : Component
{
    readonly List<SceneObject> targets = [];
    readonly Dictionary<SceneObject, (Transform Cloth, Transform Bone)[]> pairs = [];
    Transform? body;

    public void AddTarget(SceneObject cloth)
    {
        targets.Add(cloth);
        UpdateTargets();
    }

    public void RemoveTarget(SceneObject cloth)
    {
        targets.Remove(cloth);
        pairs.Remove(cloth);
    }

    public void UpdateTargets()
    {
        foreach (var cloth in targets.Where(cloth => cloth.IsAlive() && !pairs.ContainsKey(cloth)))
        {
            foreach (var surface in cloth.GetComponentsBelow<SkinnedMeshRenderer>(withHidden: true))
                surface.Rig = GetComponent<Rig>();
            pairs[cloth] = body == null ? [] : [.. Match(body, cloth)];
        }
    }

    /// <summary>Each node of a garment with the bone of the same name.</summary>
    public static IEnumerable<(Transform Cloth, Transform Bone)> Match(Transform body, SceneObject target) =>
        target.GetChildren(recursively: true).Prepend(target)
            .Select(node => (node.Transform, body.FindDescendant(node.Name)!))
            .Where(pair => pair.Item2 != null);

    protected override void Created()
    {
        body = Transform.FindChild("Bip001_ctrl");
        UpdateTargets();
    }

    protected override void LateFrame()
    {
        foreach (var (_, followers) in pairs)
        {
            foreach (var (cloth, bone) in followers)
                new SyncJob(bone).Execute(0, cloth);
        }
    }
}
