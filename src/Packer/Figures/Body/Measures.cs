namespace Packer.Figures.Body;

/// <summary>The numbers of one body in metres: feet on y = 0, face to +z, its left side is +x.</summary>
public sealed record Measures
{
    public required string Sex { get; init; }

    // Heights of the leg's joints, and half the distance of the hips.
    public required float Ankle { get; init; }
    public required float Knee { get; init; }
    public required float Hip { get; init; }
    public required float HipX { get; init; }

    // Heights of the trunk's joints.
    public required float Pelvis { get; init; }
    public required float Spine { get; init; }
    public required float Chest { get; init; }
    public required float Neck { get; init; }
    public required float Head { get; init; }
    public required float Chin { get; init; }

    /// <summary>The head is described in units above the chin.</summary>
    public required float HeadUnit { get; init; }

    public required float ShoulderX { get; init; }
    public required float ShoulderY { get; init; }
    public required float ClavicleX { get; init; }
    public required float UpperArm { get; init; }
    public required float Forearm { get; init; }
    public required float Hand { get; init; }

    public float Arm => UpperArm + Forearm;
    public bool Female => this == Woman;

    /// <summary>How wide women's garments are beside men's of the same cut.</summary>
    public float Girth => Female ? .85f : 1;

    public static readonly Measures Woman = new()
    {
        Sex = "f",
        Ankle = .078f, Knee = .465f, Hip = .868f, HipX = .073f,
        Pelvis = .915f, Spine = 1.000f, Chest = 1.110f, Neck = 1.305f, Head = 1.396f, Chin = 1.392f, HeadUnit = .00795f,
        ShoulderX = .111f, ShoulderY = 1.255f, ClavicleX = .024f, UpperArm = .248f, Forearm = .220f, Hand = .146f,
    };

    public static readonly Measures Man = new()
    {
        Sex = "m",
        Ankle = .084f, Knee = .490f, Hip = .905f, HipX = .080f,
        Pelvis = .955f, Spine = 1.050f, Chest = 1.170f, Neck = 1.378f, Head = 1.466f, Chin = 1.465f, HeadUnit = .00830f,
        ShoulderX = .154f, ShoulderY = 1.330f, ClavicleX = .032f, UpperArm = .272f, Forearm = .240f, Hand = .168f,
    };

    public static readonly Measures[] Both = [Woman, Man];
}
