using System.Numerics;

namespace Game.Fight;

/// <summary>The player's eyes at the table. They look round the room until cards are dealt, then at the table.</summary>
public sealed class ViewCamera : GameMonoBase
{
    const int FramesOfWay = 11;

    static readonly Vector3 seat = new(-.4f, 34.75f, -71.1f);

    SceneObject? mount;

    /// <summary>None where the flat table serves.</summary>
    public static Camera? mCamera { get; private set; }

    protected override void Created()
    {
        mount = AssetManage.Instance.LoadSceneObject("DaPaiJieMian");
        mCamera = mount?.GetComponentBelow<Camera>();
        mount?.Transform.SetParent(Transform.Parent);
    }

    protected override void Started()
    {
        base.Started();
        eventTable.Add(GameEventType.StartGame, _ => MoveCamera());
        eventTable.Add(GameEventType.OnSetSimpleMode, _ => OnSimpleMode());
        OnSimpleMode();
        // Who comes back into a game has sat there all the time.
        if (FightManager.Instance.IsGamePlaying)
            Rig?.LocalPosition = seat;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        mount?.Destroy();
        mCamera = null;
    }

    Transform? Rig => mCamera?.Transform.Parent;

    void MoveCamera()
    {
        if (Rig is { } rig && rig.LocalPosition != seat)
        {
            rig.SceneObject.AddComponent<TransformTranslation>()
                .Translation(rig.LocalPosition, seat, FramesOfWay, 0, FightManager.Instance.OnSetUIPosition);
        }
    }

    /// <summary>The flat table covers everything, so there is nothing to look at.</summary>
    void OnSimpleMode() => mCamera?.SceneObject.IsActive = !FightManager.Instance.IsSimpleMode;
}
