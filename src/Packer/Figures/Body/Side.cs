namespace Packer.Figures.Body;

/// <summary>Left or right of a figure; its left is +x.</summary>
public sealed record Side(string Name, int Index, float Sign)
{
    public static readonly Side Left = new("L", 0, 1), Right = new("R", 1, -1);
    public static readonly Side[] Both = [Left, Right];

    public static Side Of(Vector3 p) => p.X >= 0 ? Left : Right;
}
