/*
 * Finds the control bones below Root and keeps one TransformHandler for each, which can be looked
 * up by the control bone or by the skeleton bone that it shapes. A new Root triggers Reload, which
 * also lets new handlers choose the bone they follow. Nothing here watches the scene, so Reload
 * has to be called again after nodes are added, removed or switched on or off.
 */
using System.Diagnostics.CodeAnalysis;
using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>All control bones of one figure: the nodes whose names end with a certain word.</summary>
public sealed class TransformManager(string suffix)
{
    readonly List<TransformHandler> handlers = [];
    readonly Dictionary<Transform, TransformHandler> byBone = [], byTarget = [];
    Transform? root;

    public string Suffix => suffix;

    /// <summary>Whether editors show its bones.</summary>
    public bool IsExpanded { get; set; }

    public IReadOnlyList<TransformHandler> Handlers => [.. handlers];

    /// <summary>
    /// The live list, not a copy as Handlers gives; Reload changes it.
    /// </summary>
    internal List<TransformHandler> All => handlers;

    public Transform? Root
    {
        get => root;
        set
        {
            if (root == value)
                return;
            root = value;
            Reload();
        }
    }

    public bool IsValid(Transform node) => node.Name.EndsWith(suffix, StringComparison.Ordinal);

    public bool TryGet(Transform node, [NotNullWhen(true)] out TransformHandler? handler) => byBone.TryGetValue(node, out handler);

    /// <summary>Finds the handler by the bone of the skeleton that it shapes.</summary>
    public bool TryGetHandler(Transform target, [NotNullWhen(true)] out TransformHandler? handler) =>
        byTarget.TryGetValue(target, out handler);

    public TransformHandler Get(Transform node) =>
        !IsValid(node) ? throw new ArgumentException("Component is not valid.")
        : TryGet(node, out var handler) ? handler
        : throw new ArgumentException("This part doesn't belong to this avatar.");

    /// <summary>Takes the control bones as they are now. Those that it knew keep the rest pose that they had.</summary>
    public void Reload()
    {
        var nodes = new List<Transform>();
        if (root != null)
            Collect(root);
        // Copied to an array first, because the loop removes from the list that the query reads.
        foreach (var gone in handlers.Where(handler => !handler.IsValid() || !nodes.Contains(handler.Transform)).ToArray())
        {
            handlers.Remove(gone);
            byBone.Remove(gone.Transform);
        }
        var made = nodes.Where(node => !byBone.ContainsKey(node)).Select(node => new TransformHandler(this, node)).ToArray();
        foreach (var handler in made)
        {
            handlers.Add(handler);
            byBone[handler.Transform] = handler;
        }
        byTarget.Clear();
        foreach (var handler in handlers)
        {
            // If two control bones shape the same skeleton bone, the first in the list keeps it.
            if (handler.TryGetTargetTransform(out var target))
                byTarget.TryAdd(target, handler);
        }
        // Waits until both lookups are filled, as the bone to follow is searched in them. Handlers
        // known before keep the one they had.
        foreach (var handler in made)
            AutoSetParent(handler);

        void Collect(Transform node)
        {
            // An inactive node hides everything below it too.
            if (!node.SceneObject.IsActive)
                return;
            if (IsValid(node))
                nodes.Add(node);
            foreach (var child in node.Children)
                Collect(child);
        }
    }

    public void AutoSetParent() => handlers.ForEach(AutoSetParent);

    /// <summary>A control bone follows the one that shapes the parent of its own skeleton bone.</summary>
    public void AutoSetParent(TransformHandler handler)
    {
        // With the suffix "_c", "Hand_c" shapes "Hand"; if the parent of "Hand" is "Arm", shaped
        // by "Arm_c", then "Hand_c" follows "Arm_c". Without such a match it follows the nearest
        // control bone above.
        var bone = handler.TryGetTargetTransform(out var target) ? target : handler.Transform;
        handler.VirtualParent = bone.Parent != null && TryGetHandler(bone.Parent, out var parent) && parent != handler
            ? parent
            : handler.Parent;
    }

    public void Update() => handlers.ForEach(handler => handler.Update(UpdateHints.UpdatedChange));

    public void Update(IReadOnlyList<TransformController> boneControllers, UpdateHints? hint)
    {
        // Changes of a disabled controller are skipped, but other hints keep it, since switching
        // it off also has to reach the bones.
        if (hint == UpdateHints.UpdatedChange)
            boneControllers = [.. boneControllers.Where(bone => bone.IsEnabled)];
        foreach (var handler in handlers)
        {
            if (boneControllers.Any(bone => bone.Handler == handler))
                handler.Update(boneControllers, hint);
        }
    }
}
