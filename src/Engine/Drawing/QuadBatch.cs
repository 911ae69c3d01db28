using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>Quads that one call draws: they have the same texture and the same masks.</summary>
sealed class QuadBatch
{
    readonly List<QuadVertex> corners = [];
    readonly List<FinishVertex> finishes = [];
    Footprint footprint;

    public Texture? Texture { get; private set; }
    public MaskStep Step { get; private set; }

    /// <summary>How many shaped masks are open.</summary>
    public int Masks { get; private set; }

    public QuadFinish Finish { get; private set; }

    /// <summary>Where its quads begin in the canvas's buffer.</summary>
    public int First { get; set; }
    public int Count => corners.Count / 4;

    public ReadOnlySpan<QuadVertex> Corners => CollectionsMarshal.AsSpan(corners);

    /// <summary>One for each corner, or none if all quads are plain.</summary>
    public ReadOnlySpan<FinishVertex> Finishes
    {
        get
        {
            if (!IsPlain)
                FinishPlain(corners.Count);
            return CollectionsMarshal.AsSpan(finishes);
        }
    }

    /// <summary>Masks are cut out by their shape, whether they have one or not.</summary>
    public bool IsPlain => Finish == QuadFinish.Plain && Step == MaskStep.None;

    public void Begin(Texture? texture, MaskStep step, int masks)
    {
        Texture = texture;
        Step = step;
        Masks = masks;
        Finish = QuadFinish.Plain;
        footprint = default;
        corners.Clear();
        finishes.Clear();
    }

    public bool Takes(Texture? texture, MaskStep step, int masks) =>
        Texture == texture && step == MaskStep.None && Step == MaskStep.None && Masks == masks;

    /// <summary>Whether something that covers this area may be drawn before the batch instead of after it.</summary>
    public bool IsPassedBy(in Footprint.GridArea area) => Step == MaskStep.None && !footprint.Touches(area);

    public void Add(GraphicPicture picture, in GraphicPicture.Run run)
    {
        var start = corners.Count;
        CollectionsMarshal.SetCount(corners, start + run.Count * 4);
        picture.CopyTo(CollectionsMarshal.AsSpan(corners)[start..], run);
        if (run.Finish != QuadFinish.Plain)
        {
            FinishPlain(start);
            finishes.AddRange(picture.FinishesOf(run));
            Finish = (QuadFinish)Math.Max((int)Finish, (int)run.Finish);
        }
        footprint.Add(picture.Area);
    }

    /// <summary>Makes up for the plain quads among the corners up to here.</summary>
    void FinishPlain(int end)
    {
        var start = finishes.Count;
        CollectionsMarshal.SetCount(finishes, end);
        CollectionsMarshal.AsSpan(finishes)[start..].Fill(FinishVertex.Plain);
    }
}
