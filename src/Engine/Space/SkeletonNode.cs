using System.Numerics;

namespace Ginkgo;

/// <summary>A node of a skeleton, with its local place, turn and scale at rest.</summary>
/// <param name="Parent">Its parent's number, smaller than its own; -1 for the first one.</param>
/// <param name="IsBone">Whether skin hangs on it.</param>
public readonly record struct SkeletonNode(string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale, bool IsBone);
