using System.Numerics;
using Ginkgo;

namespace Flows;

/// <summary>A scripted player: looks at the scene, and moves pointer and keys like the real ones.</summary>
public sealed class Player(GameWindow game)
{
    InputState Input => game.Scene.Input;

    /// <summary>Runs the game while the flow is played; false, with the reason in the log, if it fails.</summary>
    public bool Play(Flow flow)
    {
        var played = flow.Play(this);
        while (!played.IsCompleted && !Application.IsQuitting)
            game.Step();
        if (played.Exception?.InnerException is not { } failure)
            return played.IsCompleted;
        Log.Exception(failure);
        return false;
    }

    /// <summary>What the game would otherwise download first.</summary>
    public void OpenArchives()
    {
        foreach (var archive in Directory.EnumerateFiles(Folders.Packed, "*.swf").Prepend(Path.Combine(Folders.Packed, "Boot")))
            ArchiveTable.Open(archive);
    }

    public Pixels TakePicture()
    {
        Pixels? picture = null;
        void Take() => picture = game.Scene.Screen.Read();
        game.Loop.Draw.Add(Take);
        game.Step();
        game.Loop.Draw.Remove(Take);
        return picture!;
    }

    public async Task Wait(float seconds)
    {
        for (var end = game.Scene.Time.RealNow + seconds; game.Scene.Time.RealNow < end;)
            await Task.Yield();
    }

    /// <summary>Waits for something to come true; after so many seconds without it the flow has failed.</summary>
    public async Task Until(Func<bool> condition, string what, float seconds = 30)
    {
        for (var end = game.Scene.Time.RealNow + seconds; !condition();)
        {
            if (game.Scene.Time.RealNow > end)
                throw new TimeoutException($"{seconds} s have passed without this: {what}");
            await Task.Yield();
        }
    }

    /// <summary>Waits until something shows that can be clicked, and clicks it.</summary>
    public async Task Click(string path)
    {
        await Until(() => IsInReach(path), $"\"{path}\" can be clicked");
        var place = PlaceOf(path);
        Input.Press(place);
        await Wait(.1f);
        Input.Release(place);
        await Task.Yield();
    }

    public async Task Drag(string path, Vector2 way, float seconds = .3f)
    {
        await Until(() => IsInReach(path), $"\"{path}\" can be dragged");
        var begin = PlaceOf(path);
        var start = game.Scene.Time.RealNow;
        Input.Press(begin);
        for (var share = 0f; share < 1; await Task.Yield())
        {
            share = MathF.Min(1, (float)(game.Scene.Time.RealNow - start) / seconds);
            Input.Move(begin + way * share);
        }
        Input.Release(begin + way);
    }

    public async Task Type(string text)
    {
        Input.Type(text);
        await Task.Yield();
    }

    public async Task Press(KeyEvent key)
    {
        Input.PressKey(key);
        await Task.Yield();
    }

    bool IsInReach(string path) =>
        game.Scene.Find(path) is { IsShown: true } found && Input.HitTest(PlaceOf(path))?.Transform.IsBelow(found.Transform) == true;

    Vector2 PlaceOf(string path)
    {
        var rect = (RectTransform)game.Scene.Find(path)!.Transform;
        return game.Scene.Screen.FromWorld(rect.ToWorld(new(rect.Rect.Center, 0)));
    }
}
