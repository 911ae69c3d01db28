using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The pictures of heads. Companions are painted whole;
/// those of players and regulars are put together from what they wear, once for each look.
/// </summary>
public static class Portraits
{
    /// <summary>The layers of small portraits, and of pictures in which players are seen large.</summary>
    const string Small = "people/layers/", Large = "people/large/";

    /// <summary>Where a layer begins on the sheet on which heads are painted, and how much smaller it is than the sheet.</summary>
    static readonly Dictionary<string, (Vector2 Corner, float Grain)> sheets = new()
    {
        [Small] = (new(60, 8), .6f),
        [Large] = (default, 1),
    };

    /// <summary>Hair is painted in this grey.</summary>
    const float Grey = .36f;

    /// <summary>The skin for which heads are painted.</summary>
    static readonly Color fair = Color.Parse("#FFECDD");

    static readonly Dictionary<string, Sprite> made = [];

    /// <param name="head">The number of a companion, or a <see cref="Portrait"/>.</param>
    public static Sprite? Round(string head) => Find("HeadIMG_", head, 240, 240, (collage, portrait) =>
    {
        const float Scale = 240 / 196f;
        collage.Frame(new(0, 0, 240, 240), 120, 120);
        collage.Lay(Layer($"{Small}disc")!, default, 4, Color.White);
        Lay(collage, Small, portrait, "", new Vector2(62, 28) * -Scale, Scale);
    });

    /// <summary>The head at the card table rises above its ring.</summary>
    public static Sprite? AtTable(string head) => Find("SeatIMG_", head, 384, 576, (collage, portrait) =>
    {
        const float Scale = 2.08f;
        collage.Frame(new(4, 0, 376, 572), 0, 188);
        Lay(collage, Large, portrait, "", new(192 - 160 * Scale, 572 - 232 * Scale), Scale);
    });

    /// <summary>Head and shoulders in the hour of victory, or of defeat.</summary>
    public static Sprite? AfterGame(string head, bool hasWon) => Find(hasWon ? "Won_" : "Lost_", head, 640, 608, (collage, portrait) =>
        Lay(collage, Large, portrait, hasWon ? "-won" : "-lost", default, 2));

    static Sprite? Find(string kind, string head, int width, int height, Action<Collage, Portrait> paint)
    {
        var name = kind + head;
        if (made.TryGetValue(name, out var known))
            return known;
        if (Portrait.Read(head) is not { } portrait || Layer($"{Small}{portrait.Who}") == null)
            return AssetManage.Instance.GetSprite(name);
        return made[name] = new(name, new Texture2D(name, width, height, halvings =>
        {
            using var collage = new Collage(width, height);
            paint(collage, portrait);
            var pixels = collage.Finish();
            for (var done = 0; done < halvings; done++)
                pixels = pixels.Halve();
            return pixels;
        }));
    }

    /// <param name="face">Which of somebody's faces it is.</param>
    /// <param name="corner">Where the sheet's upper left corner lies.</param>
    static void Lay(Collage collage, string folder, Portrait portrait, string face, Vector2 corner, float scale)
    {
        var wardrobe = DataManager.Instance.RoleClothesTable;
        var hair = wardrobe.GetValueOrDefault(portrait.Hair)?.emoji;
        var (dye, skin) = (Color.Parse(portrait.HairColor), Color.Parse(portrait.SkinColor));
        // The lights of fair hair would all be white.
        var strength = (1 - dye.High / 4) / Grey;
        dye = new(dye.R * strength, dye.G * strength, dye.B * strength);
        Put($"{hair}-back", dye);
        Put($"{portrait.Who}-head", new(skin.R / fair.R, skin.G / fair.G, skin.B / fair.B));
        Put($"dress-{wardrobe.GetValueOrDefault(portrait.Dress)?.model}", Color.White);
        Put($"{portrait.Who}{face}", Color.White);
        Put($"{hair}-front", dye);
        Put($"{hair}-jewels", Color.White);

        void Put(string layer, Color dye)
        {
            var sheet = sheets[folder];
            if (Layer(folder + layer) is { } picture)
                collage.Lay(picture, corner + sheet.Corner * scale, scale / sheet.Grain, dye);
        }
    }

    static Sprite? Layer(string path) => AssetManage.Instance.GetSprite(path);
}
