namespace Quorvel.Core.IO;

/// <summary>A file can't be used now, and whoever says so knows why.</summary>
public sealed class DiskException(DiskFault fault, string message, Exception? refusal = null) : IOException(message, refusal)
{
    public DiskFault Fault => fault;

    /// <summary>What lies behind a refusal. The system has numbers for it, others on Windows than elsewhere.</summary>
    public static DiskFault FaultOf(Exception refusal) => refusal switch
    {
        DiskException known => known.Fault,
        UnauthorizedAccessException => DiskFault.WriteProtected,
        IOException when OperatingSystem.IsWindows() => (refusal.HResult & 0xFFFF) switch
        {
            39 or 112 => DiskFault.Full,
            19 => DiskFault.WriteProtected,
            32 or 33 => DiskFault.Locked,
            23 or 1392 => DiskFault.Damaged,
            _ => DiskFault.Unknown,
        },
        IOException => refusal.HResult switch
        {
            28 => DiskFault.Full,
            30 => DiskFault.WriteProtected,
            11 or 35 => DiskFault.Locked,
            5 => DiskFault.Damaged,
            _ => DiskFault.Unknown,
        },
        _ => DiskFault.Unknown,
    };
}
