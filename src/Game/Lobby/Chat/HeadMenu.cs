namespace Game.Hall;

/// <summary>Opens the menu of somebody's head, made from the template of this name.</summary>
public static class HeadMenu
{
    const float Gap = 6;

    /// <summary>Hangs the menu below a head, or stands it above where the screen's part for it ends.</summary>
    /// <param name="anchor">A point that holds the menu and what lies behind it.</param>
    public static void Open(SceneObject anchor, RectTransform menu, SceneObject head, RectTransform area)
    {
        anchor.IsActive = true;
        var rect = (RectTransform)head.Transform;
        var place = rect.ToWorld(new(rect.Rect.X, rect.Rect.Y, 0));
        anchor.Transform.Position = place;
        var room = area.ToLocal(place).Y - area.Rect.Y;
        menu.AnchoredPosition = new(-Gap, room > menu.Size.Y + Gap ? -Gap : rect.Size.Y + menu.Size.Y + Gap);
    }
}
