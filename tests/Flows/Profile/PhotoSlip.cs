namespace Flows;

/// <summary>The slip that says where a photo has gone.</summary>
public sealed class PhotoSlip : Photo
{
    protected override bool EndsAtThePhoto => false;
}
