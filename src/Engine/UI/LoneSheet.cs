namespace Ginkgo;

/// <summary>
/// Makes its object a canvas if nobody has put it on one by the time it starts:
/// at the top it fills the window, below an object of the world it hangs there.
/// </summary>
sealed class LoneSheet : Component
{
    protected internal override void Started()
    {
        if (Transform.Canvas == null)
        {
            var size = RectTransform.Size;
            var canvas = SceneObject.AddComponent<Canvas>();
            if (Transform.Parent != null)
            {
                canvas.RenderMode = RenderMode.WorldSpace;
                RectTransform.Resize(size);
            }
        }
        Destroy();
    }
}
