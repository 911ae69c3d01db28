using System.Numerics;

/// <summary>The baked light that a template brings along. Each surface gets its own part, which is destroyed with it.</summary>
public sealed class TemplateLMData : Component
{
    public Renderer[] renderers = [];

    /// <summary>What each of the <see cref="renderers"/> gets.</summary>
    public RendererInfo[] m_RendererInfo = [];
    public Texture[] m_LightmapsColor = [], _lightmapsDir = [];

    /// <param name="lightmapIndex">Which of the template's own pictures.</param>
    /// <param name="lightmapOffsetScale">The surface's part of it: its size, then its corner.</param>
    public readonly record struct RendererInfo(int lightmapIndex, Vector4 lightmapOffsetScale);

    protected override void Created()
    {
        foreach (var (renderer, info) in renderers.Zip(m_RendererInfo))
        {
            if (renderer.IsAlive())
            {
                renderer.Lightmap = new(
                    m_LightmapsColor[info.lightmapIndex],
                    _lightmapsDir.ElementAtOrDefault(info.lightmapIndex),
                    info.lightmapOffsetScale);
            }
        }
    }
}
