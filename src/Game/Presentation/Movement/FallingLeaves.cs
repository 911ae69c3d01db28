using System.Numerics;

namespace Game;

/// <summary>Leaves that let go one after the other, sway down through the rectangle, and lie on the ground for a while.</summary>
/// <remarks>Where a leaf is follows from its number and the time alone, so nothing has to be kept.</remarks>
public sealed class FallingLeaves : Graphic
{
    const float ShortestFall = 7, LongestFall = 11, Rest = 3, Fading = 1;
    const float Swing = 26, SwingTime = 3.2f, Wind = 60;

    double time = LongestFall;

    /// <summary>The pictures of leaves: each leaf shows one of them.</summary>
    public Sprite[] Sprites { get; set; } = [];

    /// <summary>How many there are at a time, those on the ground included.</summary>
    public int Count { get; set; } = 6;

    /// <summary>How far the ground reaches up from the lower edge: leaves come to lie all over it.</summary>
    public float Ground { get; set; } = 100;

    /// <summary>The height of a leaf at the far end of the ground, and at the near one.</summary>
    public Vector2 Sizes { get; set; } = new(15, 26);

    protected override Rect DrawnArea => new Borders(Wind + Swing, Sizes.Y, Wind + Swing, Sizes.Y).Around(RectTransform.Rect);

    public override bool Hits(Vector2 point) => false;

    protected override void EachFrame()
    {
        time += Scene.Current.Time.Delta;
        Redraw();
    }

    protected override void Draw(QuadList quads)
    {
        if (Sprites.Length == 0 || !Particles.AreShown)
            return;
        for (var leaf = 0; leaf < Count; leaf++)
        {
            var fall = float.Lerp(ShortestFall, LongestFall, Chance(leaf, 0, 0));
            var turns = time / (fall + Rest) + (float)leaf / Count;
            var round = (int)turns;
            Draw(quads, leaf, round, (float)((turns - round) * (fall + Rest)), fall);
        }
    }

    void Draw(QuadList quads, int leaf, int round, float age, float fall)
    {
        var body = RectTransform.Rect;
        var sprite = Sprites[(int)(Chance(leaf, round, 1) * Sprites.Length)];
        var depth = Chance(leaf, round, 2);
        var way = MathF.Min(age / fall, 1);
        var swing = MathF.Tau * (way * fall / SwingTime + Chance(leaf, round, 3));
        var place = new Vector2(
            body.X + body.Width * Chance(leaf, round, 4) + Wind * way * (Chance(leaf, round, 5) - .3f) + Swing * MathF.Sin(swing),
            float.Lerp(body.Top, body.Y + Ground * (1 - depth), way));
        var (sin, cos) = MathF.SinCos(MathF.Tau * Chance(leaf, round, 6) + 1.5f * way + .6f * MathF.Cos(swing));
        var height = float.Lerp(Sizes.X, Sizes.Y, depth);
        var up = new Vector2(-sin, cos) * height / 2;
        var right = new Vector2(cos, sin) * height / 2 * sprite.Size.X / sprite.Size.Y;
        var color = ShownColor.WithAlpha(Math.Clamp(MathF.Min(age, fall + Rest - age) / Fading, 0, 1));
        quads.Add(new Quad(default, color, sprite.Texture, sprite.UvBottomLeft, sprite.UvTopRight)
        {
            BottomLeft = place - right - up, TopLeft = place - right + up, TopRight = place + right + up, BottomRight = place + right - up,
        });
    }

    /// <summary>A number from 0 to 1 that belongs to one fall of one leaf.</summary>
    static float Chance(int leaf, int round, int what)
    {
        var mixed = (uint)(leaf * 73856093 ^ round * 19349663 ^ what * 83492791 ^ 0x2545F491);
        mixed = (mixed ^ mixed >> 15) * 2246822519;
        mixed = (mixed ^ mixed >> 13) * 3266489917;
        return (mixed ^ mixed >> 16) / (float)uint.MaxValue;
    }
}
