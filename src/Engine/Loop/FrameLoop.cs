namespace Ginkgo;

/// <summary>Takes a scene through its frames, each in the same order.</summary>
/// <remarks>Frames can be stepped by hand with any length, so that a test of a minute takes no time.</remarks>
public sealed class FrameLoop
{
    readonly Scene scene;
    readonly MainThread mainThread;
    bool isInFrame;

    public FrameLoop()
    {
        scene = Scene.Open();
        mainThread = MainThread.Install();
        Move.Add(scene.LookChanges.Run);
        Move.Add(scene.Tweens.Run);
        Move.Add(scene.Animators.Run);
        Layout.Add(scene.Layout.Run);
        Layout.Add(scene.Space.FollowViewers);
    }

    public MainThread MainThread => mainThread;

    /// <summary>Takes in what the window reports.</summary>
    public Phase Input { get; } = new();

    /// <summary>Takes in what servers have sent; before the timers, or a slow second would look like a dead line.</summary>
    public Phase Receive { get; } = new();

    /// <summary>Tweens and animation.</summary>
    public Phase Move { get; } = new();

    public Phase Layout { get; } = new();
    public Phase Draw { get; } = new();

    /// <summary>Runs one frame that lasts so many seconds.</summary>
    public void Step(float seconds)
    {
        // A handler that waits for the window can bring the system to ask for a frame within a frame.
        if (isInFrame)
            return;
        isInFrame = true;
        scene.Time.Advance(seconds);

        Input.Run();
        mainThread.RunFromOthers();
        mainThread.RunFromItself();
        Receive.Run();
        scene.Timers.Run();
        scene.Routines.Run();
        scene.Start();
        scene.RunEachFrame();
        scene.Start();
        Move.Run();
        scene.RunLateFrame();
        scene.Start();
        scene.EndDestroyed();
        Layout.Run();
        Draw.Run();
        scene.Routines.RunAtEndOfFrame();
        scene.Input.EndFrame();

        isInFrame = false;
    }

    /// <summary>Tells every component that the program ends, then lets go of the scene.</summary>
    public void End()
    {
        scene.Broadcast<Component>(static c => c.Quitting());
        Scene.Reset();
        mainThread.End();
    }
}
