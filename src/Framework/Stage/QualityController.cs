/*
 * Keeps one quality figure and, for each skinned renderer, the first mesh that was seen on it.
 * Setting Quality raises the event but touches no mesh; that happens when Process is called. Given
 * a scene object, Process calls itself for each skinned renderer found there, and it leaves other
 * kinds of object alone.
 */
using System.Runtime.CompilerServices;
using Quorvel.Core.Event;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core;

/// <summary>Tells of changes of quality, and gives figures back the meshes that they had when they were first seen.</summary>
public sealed class QualityController
{
    readonly SafeEventSource<EventArgs> _qualityChanged = new();
    /// <summary>
    /// Keys are held weakly, so an entry doesn't keep its renderer alive.
    /// </summary>
    readonly ConditionalWeakTable<SmartObject, SmartMesh> _rawMeshes = [];
    float _quality = 1;

    public SafeEvent<EventArgs> QualityChanged => _qualityChanged.Event;

    public float Quality
    {
        get => _quality;
        set
        {
            // Stored before the event is raised; an equal value raises it too.
            _quality = value;
            _qualityChanged.BeginInvoke(EventArgs.Empty);
        }
    }

    public void Process<T>(T item) where T : SmartObject
    {
        if (item is SmartSceneObject sceneObject)
        {
            foreach (var renderer in sceneObject.GetComponentsInChildren<SmartSkinnedMeshRenderer>())
                Process(renderer);
        }
        else if (item is SmartSkinnedMeshRenderer skin && RawMeshOf(skin) is { } mesh)
        {
            skin.SharedMesh = mesh;
        }
    }

    SmartMesh? RawMeshOf(SmartSkinnedMeshRenderer skin)
    {
        if (_rawMeshes.TryGetValue(skin, out var raw))
            return raw;
        // A renderer without a mesh isn't remembered, so a later call can still record its first
        // one.
        return skin.SharedMesh is { } first ? _rawMeshes.GetValue(skin, _ => first) : null;
    }
}
