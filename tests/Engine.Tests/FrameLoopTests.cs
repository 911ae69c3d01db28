/*
 * Runs the frame loop by hand and checks the order of posted work, timers, routines and drawing.
 * Frames steps the loop by a thirtieth of a second unless told otherwise, and Loop.MainThread
 * takes work from other threads, where Post returns at once and Send blocks until the work is
 * done. Timers and routines belong to a worker component.
 */
using System.Collections;

namespace Ginkgo.Tests;

public class FrameLoopTests : SceneTest
{
    sealed class Worker : Component;

    readonly Worker worker;

    public FrameLoopTests() => worker = new SceneObject("worker").AddComponent<Worker>();

    [Fact]
    public void Work_of_other_threads_is_served_in_the_same_frame_and_own_work_moves_one_step_a_frame()
    {
        var steps = 0;
        var served = false;
        // The wait makes sure the work is posted while the frame's input step is still running, so
        // the same frame has to serve it.
        Loop.Input.Add(() =>
        {
            if (!served)
                Task.Run(() => Loop.MainThread.Post(_ => served = true, null)).Wait();
        });
        Yielding();
        Frames(1);
        Assert.True(served);
        // The call itself made the first step, up to its first await, and the frame made the
        // second. A step that posts the next one must not have it run in the same frame, or all
        // ten would be done here.
        Assert.Equal(2, steps);
        Frames(2);
        Assert.Equal(4, steps);

        async void Yielding()
        {
            while (steps < 10)
            {
                steps++;
                await Task.Yield();
            }
        }
    }

    [Fact]
    public void Answers_that_follow_one_another_all_come_within_one_wait()
    {
        var answers = 0;
        var server = new Thread(() =>
        {
            for (var question = 0; question < 3; question++)
                Loop.MainThread.Send(_ => answers++, null);
        });
        server.Start();
        // Each question is sent only after the last was answered, so the queue is empty in
        // between; Wait must not return after the first answer.
        Loop.MainThread.Wait(TimeSpan.FromSeconds(1));
        Assert.Equal(3, answers);
        server.Join();
    }

    [Fact]
    public void Posted_work_that_never_ends_does_not_stop_the_drawing()
    {
        var drawn = 0;
        Loop.Draw.Add(() => drawn++);
        var stop = false;
        var flood = Task.Run(() =>
        {
            while (!Volatile.Read(ref stop))
                Loop.MainThread.Send(_ => Thread.Sleep(1), null);
        });
        Frames(5);
        Assert.Equal(5, drawn);
        Volatile.Write(ref stop, true);
        // The other thread may still be blocked in a Send that only this thread can serve. Simply
        // waiting for it would never end.
        while (!flood.IsCompleted)
            Loop.MainThread.RunPosted();
    }

    [Fact]
    public void Timers_keep_their_pace_and_end_with_their_owner()
    {
        var (once, often) = (0, 0);
        worker.After(.5f, () => once++);
        worker.Every(.3f, () => often++, first: 0);
        Frames(60);
        // Sixty frames are two seconds: the repeated timer fires at 0, .3, .6, .9, 1.2, 1.5 and
        // 1.8, seven times.
        Assert.Equal((1, 7), (once, often));

        worker.SceneObject.Destroy();
        Frames(30);
        Assert.Equal(7, often);
    }

    [Fact]
    public void A_routine_waits_for_seconds_conditions_frames_and_other_routines()
    {
        var log = new List<string>();
        var open = false;
        Loop.Draw.Add(() => log.Add("drawn"));
        worker.StartRoutine(Steps());
        Assert.Equal(["first step at once"], log);

        Frames(1);
        Assert.Equal(["first step at once", "drawn", "end of frame"], log);
        log.Clear();
        // 28 frames are about .93 seconds, just short of the wait; four more pass it.
        Frames(28);
        Assert.DoesNotContain("a second later", log);
        Frames(4);
        Assert.Contains("a second later", log);
        open = true;
        log.Clear();
        Frames(2);
        // In the first frame the condition holds and the inner routine starts at once. Its yield
        // of null lasts until the next frame, where the outer routine goes on without losing a
        // further one.
        Assert.Equal(["inner", "drawn", "over", "drawn"], log);

        IEnumerator Steps()
        {
            log.Add("first step at once");
            yield return Wait.EndOfFrame;
            log.Add("end of frame");
            yield return Wait.Seconds(1);
            log.Add("a second later");
            yield return Wait.Until(() => open);
            yield return Inner();
            log.Add("over");
        }

        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
        }
    }
}
