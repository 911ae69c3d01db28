using System.Numerics;

namespace Game.General;

/// <summary>How a bone stands, to be put on another node.</summary>
public readonly struct SyncJob(Transform target)
{
    readonly Vector3 _postition = target.Position, _localScale = target.LocalScale;
    readonly Quaternion _rotation = target.Rotation;

    public void Execute(int index, Transform access)
    {
        access.Position = _postition;
        access.Rotation = _rotation;
        access.LocalScale = _localScale;
    }
}
