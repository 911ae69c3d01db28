namespace Ginkgo;

/// <summary>A sound or a piece of music from an archive.</summary>
public sealed class AudioClip(string name, byte[] bytes) : IAsset
{
    readonly ClipHead head = ClipFormat.ReadHead(bytes);
    readonly WeakReference<ClipSamples?> samples = new(null);

    public string Name => name;

    /// <summary>In seconds.</summary>
    public float Length => (float)head.Length / ClipFormat.Rate;

    internal float Gain => head.Gain;

    /// <summary>The samples, shared by all who play them now; nobody else keeps them in memory.</summary>
    internal ClipSamples Open()
    {
        if (!samples.TryGetTarget(out var open))
            samples.SetTarget(open = new ClipSamples(name, head, bytes));
        return open;
    }
}
