using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Core.Hashing;

/// <summary>The same text has the same hash on every machine and at every start.</summary>
public sealed class Md5Hasher : IHasher<string>
{
    public int Get(string value) => BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(value)));
}
