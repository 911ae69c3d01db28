namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Names the engine class whose objects a handle stands for.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SmartObjectAttribute(Type type) : Attribute
{
    public Type Type => type;
}
