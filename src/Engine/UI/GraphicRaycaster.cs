namespace Ginkgo;

/// <summary>Lets the pointer reach the graphics of its canvas, or, switched off, none. A canvas without one can be reached.</summary>
public sealed class GraphicRaycaster : Component;
