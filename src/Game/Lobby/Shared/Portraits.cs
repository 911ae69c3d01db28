using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>The pictures of heads. Companions are painted whole; those of players and regulars are put together from what they wear, once for each look.</summary>
public static class Portraits
{
    const string Layers = "people/layers/";

    /// <summary>The part of a sheet that each layer shows, in the sheet's units, and how many of them a layer has for each of its own.</summary>
    static readonly Rect sheet = new(60, 8, 200, 230);

    const float Grain = 1 / .6f;

    /// <summary>Hair is painted in this grey.</summary>
    const float Grey = .36f;

    /// <summary>The skin for which heads are painted.</summary>
    static readonly Color fair = Color.Parse("#FFECDD");

    static readonly Dictionary<string, Sprite> made = [];

    /// <param name="head">The number of a companion, or a <see cref="Portrait"/>.</param>
    public static Sprite? Round(string head) => Find($"HeadIMG_{head}", head, 240, 240, (collage, portrait) =>
    {
        const float Scale = 240 / 196f;
        collage.Frame(new(0, 0, 240, 240), 120, 120);
        collage.Lay(Layer("disc")!, default, 4, Color.White);
        Lay(collage, portrait, new Vector2(62, 28) * -Scale, Scale);
    });

    /// <summary>The head at the card table rises above its ring.</summary>
    public static Sprite? AtTable(string head) => Find($"SeatIMG_{head}", head, 192, 288, (collage, portrait) =>
    {
        const float Scale = 1.04f;
        collage.Frame(new(2, 0, 188, 286), 0, 94);
        Lay(collage, portrait, new(96 - 160 * Scale, 286 - 232 * Scale), Scale);
    });

    static Sprite? Find(string name, string head, int width, int height, Action<Collage, Portrait> paint)
    {
        if (Portrait.Read(head) is not { } portrait || Layer($"{portrait.Who}") == null)
            return AssetManage.Instance.GetSprite(name);
        return made.TryGetValue(name, out var known) ? known : made[name] = new(name, new Texture2D(name, width, height, halvings =>
        {
            using var collage = new Collage(width, height);
            paint(collage, portrait);
            var pixels = collage.Finish();
            for (var done = 0; done < halvings; done++)
                pixels = pixels.Halve();
            return pixels;
        }));
    }

    /// <param name="corner">Where the sheet's upper left corner lies.</param>
    static void Lay(Collage collage, Portrait portrait, Vector2 corner, float scale)
    {
        var hair = DataManager.Instance.RoleClothesTable.GetValueOrDefault(portrait.Hair)?.emoji;
        var (dye, skin) = (Color.Parse(portrait.HairColor), Color.Parse(portrait.SkinColor));
        // The lights of fair hair would all be white.
        var strength = (1 - dye.High / 4) / Grey;
        dye = new(dye.R * strength, dye.G * strength, dye.B * strength);
        Put($"{hair}-back", dye);
        Put($"{portrait.Who}-head", new(skin.R / fair.R, skin.G / fair.G, skin.B / fair.B));
        Put($"{portrait.Who}", Color.White);
        Put($"{hair}-front", dye);
        Put($"{hair}-jewels", Color.White);

        void Put(string layer, Color dye)
        {
            if (Layer(layer) is { } picture)
                collage.Lay(picture, corner + sheet.Min * scale, scale * Grain, dye);
        }
    }

    static Sprite? Layer(string name) => AssetManage.Instance.GetSprite(Layers + name);
}
