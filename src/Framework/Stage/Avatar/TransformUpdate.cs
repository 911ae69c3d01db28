namespace Quorvel.Stage.Avatar;

/// <summary>Something to be worked out anew: the place, the turn or the size of one bone.</summary>
public readonly record struct TransformUpdate(TransformHandler Handler, TransformType Type);
