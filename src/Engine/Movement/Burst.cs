using System.Numerics;

namespace Ginkgo;

/// <summary>Small pictures that fly out of a rectangle, fall, turn and fade: confetti, sparks, petals, a glow that never rests.</summary>
/// <remarks>Each of them follows from its number and the time alone: nothing has to be kept, and the picture is always the same.</remarks>
public sealed class Burst : Graphic
{
    double time;

    /// <summary>Each piece is one of them; without any it is a plain square.</summary>
    public Sprite[] Sprites { get; set; } = [];

    public Color[] Colors { get; set; } = [];

    public int Count { get; set; } = 24;

    /// <summary>How many seconds a piece can be seen.</summary>
    public float Lasts { get; set; } = 1;

    /// <summary>The seconds over which they start; 0 lets all fly at once.</summary>
    public float Over { get; set; }

    /// <summary>Each piece that has faded starts anew.</summary>
    public bool Loops { get; set; }

    /// <summary>The least and the highest speed, in design units a second.</summary>
    public Vector2 Speed { get; set; } = new(60, 160);

    /// <summary>Where they fly, in degrees: 0 is right, 90 up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>How far they stray from there; 360 sends them everywhere.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>How fast they fall faster; negative lets them rise.</summary>
    public float Gravity { get; set; }

    /// <summary>The most degrees a second by which they turn.</summary>
    public float Spin { get; set; }

    /// <summary>The least and the largest height of a piece.</summary>
    public Vector2 Sizes { get; set; } = new(8, 16);

    /// <summary>How large a piece is at its end, against its beginning.</summary>
    public float Growth { get; set; } = 1;

    public bool IsOver => !Loops && time > Over + Lasts;

    /// <summary>Begins anew.</summary>
    public void Play()
    {
        time = 0;
        Redraw();
    }

    protected internal override Rect DrawnArea
    {
        get
        {
            var reach = Speed.Y * Lasts + MathF.Abs(Gravity) * Lasts * Lasts / 2 + Sizes.Y * MathF.Max(1, Growth);
            return new Borders(reach, reach, reach, reach).Around(RectTransform.Rect);
        }
    }

    public override bool Hits(Vector2 point) => false;

    protected internal override void Shown() => Play();

    protected internal override void EachFrame()
    {
        if (IsOver)
            return;
        time += Scene.Current.Time.Delta;
        Redraw();
    }

    protected internal override void Draw(QuadList quads)
    {
        for (var i = 0; i < Count && Particles.AreShown; i++)
        {
            var age = time - i * (Loops ? Lasts : Over) / Count;
            var round = Loops ? (int)Math.Floor(age / Lasts) : 0;
            age -= (double)round * Lasts;
            if (round >= 0 && age >= 0 && age < Lasts)
                DrawPiece(quads, new Chance(i, round), (float)age);
        }
    }

    void DrawPiece(QuadList quads, Chance chance, float age)
    {
        var body = RectTransform.Rect;
        var start = body.Min + body.Size * new Vector2(chance.Next(), chance.Next());
        var (sin, cos) = MathF.SinCos((Direction + Spread * (chance.Next() - .5f)) * MathF.PI / 180);
        var speed = float.Lerp(Speed.X, Speed.Y, chance.Next());
        var place = start + new Vector2(cos, sin) * speed * age - new Vector2(0, Gravity * age * age / 2);
        var angle = (360 * chance.Next() + Spin * (2 * chance.Next() - 1) * age) * MathF.PI / 180;
        var height = float.Lerp(Sizes.X, Sizes.Y, chance.Next()) * float.Lerp(1, Growth, age / Lasts);
        var color = Colors.Length == 0 ? Color : Colors[chance.Pick(Colors.Length)] * Color;
        var sprite = Sprites.Length == 0 ? null : Sprites[chance.Pick(Sprites.Length)];

        // They come quickly and go slowly.
        color = color.WithAlpha(color.A * Math.Min(1, Math.Min(8 * age, 2 * (Lasts - age)) / Lasts));
        var quad = sprite == null
            ? new Quad(default, color)
            : new Quad(default, color, sprite.Texture, sprite.UvBottomLeft, sprite.UvTopRight);
        var width = sprite == null ? height : height * sprite.Area.Width / sprite.Area.Height;
        var (turnX, turnY) = Spin == 0 ? (1, 0) : (MathF.Cos(angle), MathF.Sin(angle));
        var right = new Vector2(turnX, turnY) * width / 2;
        var up = new Vector2(-turnY, turnX) * height / 2;
        quad.BottomLeft = place - right - up;
        quad.TopLeft = place - right + up;
        quad.TopRight = place + right + up;
        quad.BottomRight = place + right - up;
        quads.Add(quad);
    }

    /// <summary>Chance that belongs to one flight of one piece.</summary>
    struct Chance(int piece, int round)
    {
        uint state = (uint)(piece * 7919 + round * 104729 + 1) * 2654435761;

        /// <summary>From 0 up to 1.</summary>
        public float Next()
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return (state >> 8) / (float)(1 << 24);
        }

        public int Pick(int count) => (int)(Next() * count);
    }
}
