using System.Numerics;

namespace Game;

/// <summary>Moves an object along a straight line.</summary>
public sealed class TransformTranslation : FrameMovement
{
    Vector3 startPosition, endPosition;
    bool localMove;

    /// <summary>Moves it from one place to another, counted from its parent.</summary>
    public void Translation(Vector3 start, Vector3 end, int fram, int waitFrame, Action? callback) =>
        Begin(start, end, fram, waitFrame, callback, isLocal: true);

    /// <summary>Moves it from one place in the world to another.</summary>
    public void TranslationWordSpace(Vector3 start, Vector3 end, int fram, int waitFrame, Action? callback) =>
        Begin(start, end, fram, waitFrame, callback, isLocal: false);

    void Begin(Vector3 start, Vector3 end, int fram, int waitFrame, Action? callback, bool isLocal)
    {
        startPosition = start;
        endPosition = end;
        localMove = isLocal;
        Begin(fram, waitFrame, callback);
    }

    protected override void Show(float share)
    {
        var place = Vector3.Lerp(startPosition, endPosition, share);
        if (localMove)
            Transform.LocalPosition = place;
        else
            Transform.Position = place;
    }
}
