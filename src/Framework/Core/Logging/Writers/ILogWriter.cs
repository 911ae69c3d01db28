namespace Quorvel.Core.Logging.Writers;

/// <summary>Takes log records somewhere.</summary>
public interface ILogWriter : IDisposable
{
    void Write(Data data);
}
