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
        template.Create(canvas.Transform);
        await player.Wait(1);
    }
}
