namespace Quorvel.Core;

public static class SystemInfo
{
    public static int ProcessorCount => Environment.ProcessorCount;
}
