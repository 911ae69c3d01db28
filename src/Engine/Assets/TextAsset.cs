using System.Text;

namespace Ginkgo;

/// <summary>A text or any other bytes from an archive.</summary>
public sealed class TextAsset(string name, byte[] bytes) : IAsset
{
    public string Name => name;
    public byte[] Bytes => bytes;
    public string Text => Encoding.UTF8.GetString(bytes);
}
