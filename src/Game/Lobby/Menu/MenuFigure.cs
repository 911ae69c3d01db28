namespace Game.Hall;

/// <summary>Makes the moving pictures of figures for menu cards. Whoever asks for one destroys it when nobody sees it any more.</summary>
static class MenuFigure
{
    public static T Make<T>(SceneObject place) where T : Component, new()
    {
        var picture = new SceneObject("Figure", place.Transform, hasRect: true);
        ((RectTransform)picture.Transform).Fill();
        var image = picture.AddComponent<RawImage>();
        (image.Color, image.RaycastTarget) = (Color.Clear, false);
        return picture.AddComponent<T>();
    }
}
