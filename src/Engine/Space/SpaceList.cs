namespace Ginkgo;

/// <summary>What there is to see in the world besides canvases, and who looks at it.</summary>
public sealed class SpaceList
{
    readonly List<Renderer> renderers = [];
    readonly List<Light> lights = [];
    readonly List<Camera> cameras = [];

    /// <summary>Whether edges in the window are smoothed, which costs the more the finer the screen is.</summary>
    public bool IsSmooth { get; set; } = true;

    internal List<Renderer> Renderers => renderers;
    internal List<Light> Lights => lights;

    /// <summary>The cameras that are switched on, in drawing order: textures come before the window, which may show them.</summary>
    internal List<Camera> Cameras
    {
        get
        {
            for (var i = 1; i < cameras.Count; i++)
            {
                for (var k = i; k > 0 && Comes(cameras[k], cameras[k - 1]); k--)
                    (cameras[k - 1], cameras[k]) = (cameras[k], cameras[k - 1]);
            }
            return cameras;
        }
    }

    static bool Comes(Camera camera, Camera before) =>
        (camera.Target == null, camera.Order).CompareTo((before.Target == null, before.Order)) < 0;

    /// <summary>Cameras that draw for the interface learn where their pictures lie now.</summary>
    internal void FollowViewers() => cameras.ForEach(static camera => camera.FollowViewer());

    internal void Add(Renderer renderer) => renderers.Add(renderer);
    internal void Add(Light light) => lights.Add(light);
    internal void Add(Camera camera) => cameras.Add(camera);
    internal void Remove(Renderer renderer) => renderers.Remove(renderer);
    internal void Remove(Light light) => lights.Remove(light);
    internal void Remove(Camera camera) => cameras.Remove(camera);
}
