using Quorvel.Core.IO;

namespace Quorvel.Core.Assembly;

/// <summary>Loads an assembly from a file that its caller trusts: what is in there runs like the program itself.</summary>
public sealed class NativeAssemblyLoader : IAssemblyLoader
{
    System.Reflection.Assembly? _assembly;

    public async Task Load(string assemblyPath, string? symbolPath = null)
    {
        var image = await Read(assemblyPath);
        _assembly = System.Reflection.Assembly.Load(image, symbolPath == null ? null : await Read(symbolPath));
    }

    /// <summary>Runs a public static method on this thread.</summary>
    public Task Start(string type, string method, object? instance, params object?[] parameters)
    {
        const System.Reflection.BindingFlags wanted = System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.Static;
        var target = _assembly?.GetType(type)?.GetMethod(method, wanted)
            ?? throw new InvalidOperationException($"Invoke failed: Cannot get the target method. {type}.{method}");
        target.Invoke(instance, System.Reflection.BindingFlags.DoNotWrapExceptions, null, parameters, null);
        return Task.CompletedTask;
    }

    static async Task<byte[]> Read(string path)
    {
        await using var file = File.OpenRead(path);
        return await file.GetBytesAsync();
    }
}
