namespace Quorvel.Core.Logging.Formatters;

/// <summary>Turns a log record into text.</summary>
public interface IFormatter
{
    string Format(Data data);
}
