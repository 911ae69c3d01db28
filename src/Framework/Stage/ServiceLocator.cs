using Ginkgo;
using Quorvel.Core.DependencyInjection;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core;

/// <summary>The root from which the framework reaches what exists once.</summary>
public static class ServiceLocator
{
    /// <summary>The container of services, if the program has one.</summary>
    public static Container? Context { get; set; }

    /// <summary>The way to the main thread; there is none before <see cref="Init"/>.</summary>
    public static Dispatcher Dispatcher { get; private set; } = null!;

    /// <summary>The first step of a program, on its main thread, before there is any other.</summary>
    public static void Init()
    {
        Dispatcher = SynchronizationContext.Current is MainThread mainThread
            ? new(mainThread.RunPosted, mainThread.Ended)
            : new();
        StageApplication.ReadFixedValues();
    }
}
