namespace Quorvel.Core.IO;

/// <summary>Why a disk refuses something, as far as whoever sits before it can do something about it.</summary>
public enum DiskFault
{
    Unknown,
    Full,
    WriteProtected,

    /// <summary>Another program uses the file.</summary>
    Locked,

    Damaged,
}
