namespace Quorvel.Core.Reactive;

public enum CollectionChangedAction
{
    Add,
    Remove,
}
