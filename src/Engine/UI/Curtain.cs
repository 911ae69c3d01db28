namespace Ginkgo;

/// <summary>
/// Keeps its object out of sight until all pictures below it are on the graphics card: a window full of new ones appears
/// as a whole, and no frame waits for them. Meanwhile it takes the clicks, so that a second one never means what lies below.
/// </summary>
public sealed class Curtain : Component
{
    List<Task>? arrivals;

    protected internal override void LateFrame()
    {
        // By now the window has set the pictures that no template names.
        arrivals ??= [.. SceneObject.GetComponentsBelow<Image>()
            .Select(image => image.Sprite?.Texture).OfType<Texture2D>().Distinct()
            .Select(picture => picture.Bring())];
        if (arrivals.TrueForAll(static arrival => arrival.IsCompleted))
            Destroy();
    }

    /// <summary>The object whose curtain hides this place.</summary>
    internal static SceneObject? Above(Transform? at)
    {
        for (; at != null; at = at.Parent)
        {
            if (at.GetComponent<Curtain>() != null)
                return at.SceneObject;
        }
        return null;
    }
}
