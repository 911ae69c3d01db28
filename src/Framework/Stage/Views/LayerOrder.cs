namespace Quorvel.Stage.Core.Views;

/// <summary>Ordinary layers lie between these.</summary>
public static class LayerOrder
{
    public const int Top = 10000;
    public const int Bottom = -10000;
}
