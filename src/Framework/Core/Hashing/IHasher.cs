/*
 * Gives an int for a value; GenericHasher needs different values to get different ones.
 */
namespace Quorvel.Core.Hashing;

public interface IHasher<T>
{
    int Get(T value);
}
