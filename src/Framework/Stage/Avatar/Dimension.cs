/*
 * Names the three axes in the order X, Y, Z, with the values 0 to 2.
 */
namespace Quorvel.Stage.Avatar;

public enum Dimension
{
    X,
    Y,
    Z,
}
