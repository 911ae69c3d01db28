namespace Quorvel.Core.States;

public enum ResourceState
{
    Unloaded,
    Loaded,
}
