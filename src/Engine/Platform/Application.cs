using System.Reflection;

namespace Ginkgo;

/// <summary>The running program: what it is called, and what it wishes of whoever runs the loop.</summary>
public static class Application
{
    static readonly Assembly assembly = typeof(Application).Assembly;

    public static string Name { get; } = assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? "";
    public static string Version { get; } = assembly.GetName().Version?.ToString(3) ?? "";
    public static string Identifier => "ginkgo.paiju";

    /// <summary>Pictures a second; 0 follows the screen.</summary>
    public static int FrameRate { get; set; }

    /// <summary>The time of day, for the game as for a server that runs beside it. Scripted players drive a clock of their own.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Somebody works on the game: the start asks for servers, and the log is for reading. Set before there is a scene.</summary>
    public static bool IsDevelopment { get; set; }

    public static bool IsQuitting { get; private set; }

    /// <summary>Ends the program after the present frame.</summary>
    public static void Quit() => IsQuitting = true;
}
