using System.Xml.Linq;

namespace Packer;

/// <summary>A component that a node was given by "add", with what is said there.</summary>
public sealed record NodeComponent(Type Type, XElement Place, Settings Settings);
