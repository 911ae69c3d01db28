namespace Quorvel.Core.Reflection;

public readonly record struct ConstructorKey(Type Type, Parameters Parameters);
