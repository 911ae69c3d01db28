using Quorvel.Core.Utils;
using static Quorvel.Core.States.ResourceState;

namespace Quorvel.Core.States;

/// <summary>Something that is loaded and unloaded in turns.</summary>
public sealed class SafeResourceState() : SafeState<ResourceState>(Unloaded, new Dictionary<ResourceState, ResourceState[]>
{
    [Loaded] = [Unloaded],
    [Unloaded] = [Loaded],
});
