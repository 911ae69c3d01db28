using Game;
using Ginkgo;

namespace Flows;

/// <summary>Shows a template by itself, without the class that brings its screen to life; "cells" is "GalleryCells".</summary>
public sealed class TemplateView(string name) : Flow
{
    public override async Task Play(Player player)
    {
        Game.Gallery.OpenArchives();
        var template = ArchiveTable.Find<Template>(name) ?? ArchiveTable.Find<Template>($"Gallery{name}")
            ?? throw new ArgumentException($"there is neither a flow nor a template \"{name}\"");
        foreach (var mark in template.Source.GetComponentsBelow<UIBase>(withHidden: true))
            mark.ILClassName = "";
        var canvas = new SceneObject("Canvas", null, hasRect: true).AddComponent<Canvas>();
        canvas.SceneObject.AddComponent<Image>().Color = Color.Parse("#0E2C2B");
        var shown = (RectTransform)template.Create(canvas.Transform).Transform;
        // A template that is larger than the window is shown smaller, and not cut off.
        var (size, room) = (shown.Size, canvas.RectTransform.Size);
        shown.LocalScale = new(MathF.Min(1, MathF.Min(room.X / size.X, room.Y / size.Y)));
        await player.Wait(1);
    }
}
