/*
 * Numbers its parts from 0 to 2, on which EntryOf's index depends.
 */
namespace Quorvel.Stage.Avatar;

public enum TransformType
{
    Position,
    Rotation,
    Scale,
}
