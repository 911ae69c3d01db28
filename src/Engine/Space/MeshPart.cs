namespace Ginkgo;

/// <summary>The triangles of one stuff in a mesh: where they begin in its list of corners, and how many corners they have.</summary>
[System.Runtime.InteropServices.StructLayout(System.Runtime.InteropServices.LayoutKind.Sequential, Pack = 1)]
public readonly record struct MeshPart(Stuff Stuff, int First, int Count);
