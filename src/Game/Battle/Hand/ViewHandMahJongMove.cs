using System.Numerics;

namespace Game.UI;

/// <summary>Moves a card within a row on the screen.</summary>
public sealed class ViewHandMahJongMove : CardArc
{
    protected override float Lift => 100;

    protected override Quaternion Tilt => Angles.ToRotation(new(0, 0, -20));

    protected override Quaternion Rest => Quaternion.Identity;
}
