using Quorvel.Core.Logging.Formatters;

namespace Quorvel.Core.Logging.Writers;

/// <summary>Appends each record to a text file at once.</summary>
public sealed class FileWriter(string path, IFormatter? formatter = null) : ILogWriter
{
    readonly StreamWriter stream = new(path, append: true) { AutoFlush = true };

    public void Write(Data data)
    {
        var line = (formatter ?? Formatter.Default).Format(data);
        lock (stream)
            stream.WriteLine(line);
    }

    public void Dispose() => stream.Dispose();
}
