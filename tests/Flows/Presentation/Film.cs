using Ginkgo;

namespace Flows;

/// <summary>The last pictures of a run side by side on one sheet, on which a movement can be judged.</summary>
/// <param name="interval">Seconds from one picture to the next.</param>
public sealed class Film(float interval)
{
    const int Columns = 4;
    const int Length = 24;

    readonly Queue<Pixels> pictures = [];
    readonly int frames = Math.Max(1, (int)MathF.Round(interval * Time.FramesPerSecond));
    int frame;

    /// <summary>Looks at a frame that has just been drawn.</summary>
    public void Follow(Func<Pixels> read)
    {
        if (frame++ % frames != 0)
            return;
        if (pictures.Count == Length)
            pictures.Dequeue();
        pictures.Enqueue(read());
    }

    public Pixels ToSheet()
    {
        var (width, height) = (pictures.Peek().Width, pictures.Peek().Height);
        var rows = (pictures.Count + Columns - 1) / Columns;
        var sheet = new Pixels(width * Columns, height * rows, new byte[width * Columns * height * rows * 4]);
        foreach (var (place, picture) in pictures.Index())
            sheet.Paste(picture, place % Columns * width, place / Columns * height);
        return sheet;
    }
}
