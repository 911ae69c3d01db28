namespace Ginkgo;

/// <summary>Quads that one call draws: they have the same texture and the same masks.</summary>
sealed class QuadBatch
{
    Footprint footprint;

    public Texture? Texture { get; private set; }
    public MaskStep Step { get; private set; }

    /// <summary>How many shaped masks are open.</summary>
    public int Masks { get; private set; }

    public QuadFinish Finish { get; private set; }
    public int First { get; set; }
    public int Count { get; private set; }

    public void Begin(Texture? texture, MaskStep step, int masks)
    {
        (Texture, Step, Masks) = (texture, step, masks);
        (Finish, First, Count, footprint) = (QuadFinish.Plain, 0, 0, default);
    }

    public bool Takes(Texture? texture, MaskStep step, int masks) =>
        Texture == texture && step == MaskStep.None && Step == MaskStep.None && Masks == masks;

    /// <summary>Whether something that covers this area may be drawn before the batch instead of after it.</summary>
    public bool IsPassedBy(in Footprint.GridArea area) => Step == MaskStep.None && !footprint.Touches(area);

    public void Add(in GraphicPicture.Run run, in Footprint.GridArea area)
    {
        Count += run.Count;
        Finish = (QuadFinish)Math.Max((int)Finish, (int)run.Finish);
        footprint.Add(area);
    }
}
