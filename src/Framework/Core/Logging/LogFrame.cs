using System.Diagnostics;

namespace Quorvel.Core.Logging;

/// <summary>One frame of a call stack; what isn't known is empty.</summary>
public readonly record struct LogFrame(
    string TypeName,
    string MethodName,
    string ParameterTypeNames,
    string FileName,
    int FileLineNumber,
    int FileColumnNumber)
{
    internal static LogFrame[] Of(Exception exception) =>
        [.. new StackTrace(exception, fNeedFileInfo: true).GetFrames().Select(Of)];

    static LogFrame Of(StackFrame frame)
    {
        var method = frame.GetMethod();
        return new(
            method?.DeclaringType?.FullName ?? "",
            method?.Name ?? "",
            string.Join(",", method?.GetParameters().Select(parameter => parameter.ParameterType.Name) ?? []),
            frame.GetFileName() ?? "",
            frame.GetFileLineNumber(),
            frame.GetFileColumnNumber());
    }
}
