using System.Numerics;
using Game.Data;
using Quorvel.Core.Tasks;

namespace Game.Hall;

/// <summary>
/// The camera before the figure in the dressing room.
/// The scene behind the figure grows as the camera comes nearer, and loses its sharpness.
/// </summary>
public sealed class FigureCamera : Component
{
    const float MoveTime = .5f;

    /// <summary>How much higher the camera looks at a man.</summary>
    const float Taller = .03f;

    Tween? move, growth;

    static ViewFabriMain Room => ViewFabriMain.Instance!;

    public void ToAllBody() => Look(.37f, 3, 1);

    public void ToHalfBody() => Look(.476f, 1.68f, 1.5f);

    public void ToClosely() => Look(.6f, 1.08f, 1.9f);

    public void ToDetail() => Look(.61f, .84f, 2.5f);

    /// <param name="target">Before the figure, whose feet are at zero.</param>
    /// <param name="rot">0 180 0 looks level at the figure.</param>
    /// <param name="scene">How large the scene behind it is.</param>
    public void MoveCameraToPoint(Vector3 target, Vector3 rot, float scene = 1)
    {
        var camera = Room.m_ModelContainer.RoleUICamera!;
        var ground = SceneObject.Find("BackGround")!;
        move?.Stop();
        growth?.Stop();
        camera.LocalEulerAngles = rot;
        move = camera.LocalMoveTo(target, MoveTime).Eased(Easing.Linear);
        growth = ground.Transform.ScaleTo(scene, MoveTime).Eased(Easing.Linear);
        ground.Find("Soft")!.GetComponent<Image>()!.FadeTo(scene > 1 ? 1 : 0, MoveTime);
    }

    void Look(float height, float distance, float scene)
    {
        var figure = Room.m_ModelContainer;
        MoveCameraToPoint(new(0, figure.Sex == Gender.Man ? height + Taller : height, distance), new(0, 180, 0), scene);
        // From near, the cards that it shows would be in the way.
        var pose = $"{(figure.Sex == Gender.Man ? "m" : "f")}_Stand_Standby_{(scene > 1 ? "03" : "01")}";
        if (!figure.RoleAnim!.IsPlaying(pose))
            figure.RoleAnim.Play(pose).Begin();
    }
}
