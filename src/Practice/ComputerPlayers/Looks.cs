using Game.Data;

namespace Practice.ComputerPlayers;

/// <summary>How a regular looks.</summary>
/// <param name="Head">The portrait: the number of a companion, or a <see cref="Portrait"/>.</param>
/// <param name="Face">Regulars with the same one look alike, whatever hair they wear.</param>
/// <param name="Clothes">With hair and features.</param>
public sealed record Looks(string Head, int Face, string HairColor, string SkinColor, string Shape, IReadOnlyList<int> Clothes)
{
    public static Looks Of(RoleFigureData companion) =>
        new($"{companion.id}", companion.id, companion.hairColor, companion.skinColor, companion.shape, NumberList.Read(companion.clothes));

    /// <param name="place">Whom of all regulars of one sex this is, from 0.</param>
    public static Looks Of(IReadOnlyList<RegularData> faces, int place)
    {
        var (face, turn) = (faces[place % faces.Count], place / faces.Count);
        var (hairs, colors) = (NumberList.Read(face.hair), face.hairColors.Split(','));
        var (hair, color) = (hairs[turn % hairs.Length], colors[turn % colors.Length]);
        var clothes = NumberList.Read(face.clothes);
        var head = $"{new Portrait(face.id, hair, color[..6], face.skinColor[..6], clothes[0])}";
        return new(head, face.id, color, face.skinColor, face.shape, [hair, .. clothes]);
    }
}
