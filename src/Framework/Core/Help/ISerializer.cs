namespace Quorvel.Core.Help;

/// <summary>Turns values into streams and back.</summary>
public interface ISerializer
{
    Stream Serialize<T>(T source);
    T? Deserialize<T>(Stream stream);
}
