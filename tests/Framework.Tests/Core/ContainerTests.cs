/*
 * Checks how the container chooses constructor arguments, shares instances and reports failures.
 * The nested classes are the services, each shaped for one case, such as a ring, a missing
 * dependency or a slow constructor. Tests fill a ContainerBuilder, build a container from it and
 * resolve. Where threads matter, the body runs under MainThread.Run, which supplies the
 * dispatcher.
 */
using Quorvel.Core.DependencyInjection;
using Quorvel.Core.Threading;

namespace Framework.Tests.Core;

public class ContainerTests
{
    interface IEngine;

    sealed class Engine : IEngine;

    /// <summary>
    /// Each parameter is filled from another source: a given argument, a registered service, a lazy
    /// handle, a factory delegate and a default value.
    /// </summary>
    class Car(string name, IEngine engine, Lazy<Wheel> wheel, Wheel.Factory makeWheel, int seats = 4)
    {
        public string Name => name;
        public IEngine Engine => engine;
        public Lazy<Wheel> Wheel => wheel;
        public Wheel.Factory MakeWheel => makeWheel;
        public int Seats => seats;
    }

    /// <summary>
    /// MakeWheel(20) passes its number on to the constructor's size, while label keeps its default,
    /// hence "round 20".
    /// </summary>
    class Wheel(string label = "round", int size = 15)
    {
        public delegate Wheel Factory(int size);

        public string Text => $"{label} {size}";
    }

    /// <summary>
    /// Chicken and Egg need each other, so neither can ever be constructed by the container.
    /// </summary>
    class Chicken(Egg egg)
    {
        public Egg Egg => egg;
    }

    class Egg(Chicken chicken)
    {
        public Chicken Chicken => chicken;
    }

    class Missing;

    class Needy(Missing missing)
    {
        public Missing Missing => missing;
    }

    /// <summary>
    /// The constructor is slow and then needs the main thread. If that thread waited for the
    /// instance without running posted work, neither side could go on.
    /// </summary>
    class Slow
    {
        public static int Made;

        /// <summary>As services do that touch the scene.</summary>
        public Slow(Dispatcher dispatcher)
        {
            Interlocked.Increment(ref Made);
            Thread.Sleep(20);
            dispatcher.Invoke(() => { });
        }
    }

    [Fact]
    public void A_class_gets_arguments_services_handles_factories_and_defaults()
    {
        var builder = new ContainerBuilder();
        builder.Add<IEngine>(new Engine());
        builder.Add<Car>();
        builder.Add<Wheel>();
        var container = builder.Build();

        // The argument's name is matched without regard to case: "NAME" fills name.
        var car = container.Resolve<Car>(new NamedArgument("red", "NAME"))!;
        Assert.Equal("red", car.Name);
        Assert.Same(container.Resolve<IEngine>(), car.Engine);
        Assert.Equal(("round 15", "round 20", 4), (car.Wheel.Value.Text, car.MakeWheel(20).Text, car.Seats));
        // Positions count from zero, so 4 is seats, after name, engine, wheel and makeWheel.
        // "blue" has neither name nor position and lands in the string parameter.
        Assert.Equal(5, container.Resolve<Car>("blue".AsParameter(), 5.AsParameter(4))!.Seats);
        Assert.Equal("flat 7", container.Resolve<Wheel>("flat", 7)!.Text);
        // The handle is shared: asking for Lazy<Wheel> again gives the very one the car received.
        Assert.Same(container.Resolve<Lazy<Wheel>>(), car.Wheel);

        // Wheel has positions 0 and 1 only. An argument that fits nowhere is a failure and is not
        // ignored, even though the defaults alone would do.
        var failure = Assert.Throws<ResolveException>(() => container.Resolve<Wheel>(1.AsParameter(9)));
        Assert.Contains("PositionArgument(9) => (System.String label, System.Int32 size)", failure.ToString());
        // With IsAot set, an unregistered Func is refused, and the message gives the registration
        // line to add.
        container.IsAot = true;
        failure = Assert.Throws<ResolveException>(() => container.Resolve<Func<Wheel>>());
        Assert.EndsWith("please add this in the registration:\nbuilder.Add<System.Func<Framework.Tests.Core.ContainerTests.Wheel>>"
            + "((c, a) => () => c.Resolve<Framework.Tests.Core.ContainerTests.Wheel>(a.ToArray()));", failure.InnerException!.Message);
    }

    [Fact]
    public void A_failure_tells_what_is_missing_for_whom_and_which_line_to_add()
    {
        var builder = new ContainerBuilder();
        builder.Add<Needy>();
        // Neither argument can be used: no parameter is called "other", and the text for "missing"
        // is not a Missing.
        var failure = Assert.Throws<ResolveException>(() =>
            builder.Build().Resolve<Needy>("?".AsParameter("other"), "".AsParameter("missing")));
        Assert.StartsWith("Failed to resolve: No constructor is matched.\n", failure.Message);

        failure = Assert.Throws<ResolveException>(() => builder.Build().Resolve<Needy>());
        // The failure is nested: the outer one is about Needy, and its inner exception holds one
        // failure for each constructor tried, here a single one.
        var missing = ((ResolveException)failure.InnerException!).InnerExceptions.Single();
        Assert.Equal(
            """
            Failed to resolve: Please register before use: builder.Add<Framework.Tests.Core.ContainerTests.Missing>();
            ==============================================
            Type: Framework.Tests.Core.ContainerTests+Missing
            Arguments: 
            Parent: Framework.Tests.Core.ContainerTests+Needy
            Trace: 
            """, missing.Message.Split("   at ")[0]);
        // A builder can be added to after Build, and the next container knows the new service.
        builder.Add<Missing>();
        Assert.NotNull(builder.Build().Resolve<Needy>()!.Missing);
    }

    [Fact]
    public void What_needs_itself_is_found_and_rules_admit_whole_families()
    {
        var builder = new ContainerBuilder();
        // The filter admits only the classes nested here. As singletons they are the same on each
        // request, whereas List<>, added without AsSingleton, is new each time.
        builder.ScanAssembly(type => type.DeclaringType == typeof(ContainerTests)).AsSingleton();
        builder.AddGeneric(typeof(List<>));
        var container = builder.Build();
        Assert.Same(container.Resolve<Missing>(), container.Resolve<Needy>()!.Missing);
        Assert.Contains("It needs itself: Framework.Tests.Core.ContainerTests.Chicken"
            + " -> Framework.Tests.Core.ContainerTests.Egg -> Framework.Tests.Core.ContainerTests.Chicken",
            Assert.Throws<ResolveException>(() => container.Resolve<Chicken>()).ToString());
        Assert.NotSame(container.Resolve<List<int>>([]), container.Resolve<List<int>>([]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_worker_and_the_main_thread_may_ask_for_the_same_new_service(bool byHandle) => MainThread.Run(async dispatcher =>
    {
        // The counter is static and the theory runs twice, so it starts afresh here.
        Slow.Made = 0;
        var builder = new ContainerBuilder();
        builder.Add(dispatcher);
        builder.Add<Slow>().AsSingleton();
        var container = builder.Build();
        Slow Ask() => byHandle ? container.Resolve<Lazy<Slow>>()!.Value : container.Resolve<Slow>()!;
        var began = new TaskCompletionSource();
        var worker = Task.Run(() =>
        {
            began.SetResult();
            return Ask();
        });
        // Once the worker has begun, 5 ms usually bring it into the constructor, which sleeps for
        // 20 ms. The main thread then asks for a service that is half made, and the worker in turn
        // needs the main thread to finish it.
        began.Task.Wait();
        Thread.Sleep(5);
        var mine = Ask();
        Assert.Same(mine, await worker);
        Assert.Equal(1, Slow.Made);
    });

    [Fact]
    public void A_handle_that_failed_tells_the_same_failure_again_and_has_tried_once()
    {
        var log = LogTape.Start();
        var tries = 0;
        var builder = new ContainerBuilder();
        // The number in the message tells the attempts apart: a second run of the factory would
        // say "try 2" and break the comparison of messages.
        builder.Add<Missing>(_ => throw new InvalidOperationException($"try {++tries}"));
        var handle = builder.Build().Resolve<Lazy<Missing>>()!;
        var first = Assert.Throws<ResolveException>(() => handle.Value);
        Assert.Equal(first.Message, Assert.Throws<ResolveException>(() => handle.Value).Message);
        Assert.Equal(1, tries);
        Assert.Single(log.Records);
    }
}
