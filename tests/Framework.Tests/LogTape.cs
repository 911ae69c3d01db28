using System.Collections.Concurrent;
using Quorvel.Core.Logging;
using Quorvel.Core.Logging.Writers;

namespace Framework.Tests;

/// <summary>Keeps the records that one test and the work begun by it have logged, while other tests log too.</summary>
sealed class LogTape : ILogWriter
{
    static readonly AsyncLocal<LogTape?> ofThisTest = new();

    static LogTape() => Logger.AddWriter(new Switch(), LogLevel.Debug);

    LogTape() { }

    public ConcurrentQueue<Data> Records { get; } = new();
    public bool Fails { get; set; }

    public static LogTape Start() => ofThisTest.Value = new();

    public void Write(Data data)
    {
        Records.Enqueue(data);
        if (Fails)
            throw new IOException("the disk is full");
    }

    public void Dispose() { }

    sealed class Switch : ILogWriter
    {
        public void Write(Data data) => ofThisTest.Value?.Write(data);
        public void Dispose() { }
    }
}
