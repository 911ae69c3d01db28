namespace Quorvel.Core.Assembly;

/// <summary>Brings code into the running program.</summary>
public interface IAssemblyLoader
{
    Task Load(string assemblyPath, string? symbolPath = null);

    Task Start(string type, string method, object? instance, params object?[] parameters);
}
