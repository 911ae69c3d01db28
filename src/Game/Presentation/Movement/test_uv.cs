using System.Numerics;

namespace Game;

/// <summary>Lets the pattern of a surface flow.</summary>
public class test_uv : Component
{
    /// <summary>How much of its speed it flows in one frame.</summary>
    const float Step = .02f;

    Vector2 v1;

    public float x1speed { get; set; }
    public float y1speed { get; set; }

    protected override void EachFrame()
    {
        v1 += new Vector2(x1speed, y1speed) * (Step * Scene.Current.Time.Delta * Time.FramesPerSecond);
        GetComponent<Renderer>()?.Material?.TextureOffset = v1;
    }
}
