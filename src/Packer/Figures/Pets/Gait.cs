using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>How a pet's joints stand at one moment of its idle movement, which begins again after some seconds.</summary>
public sealed class Gait(int joints, float share)
{
    readonly (Quaternion Turn, Vector3 Shift, Vector3 Scale)[] poses = [.. Enumerable.Repeat((Quaternion.Identity, Vector3.Zero, Vector3.One), joints)];

    public (Quaternion Turn, Vector3 Shift, Vector3 Scale) this[int joint] => poses[joint];

    /// <summary>Swings a whole number of times while the movement lasts.</summary>
    public float Wave(int times, float ahead = 0) => MathF.Sin((share * times + ahead) * MathF.Tau);

    /// <summary>A short move, 1 at one moment and 0 at most others.</summary>
    public float Once(float at, float width = .02f) => MathF.Exp(-Sq((share - at) / width));

    public void Turn(int joint, float pitch = 0, float yaw = 0, float roll = 0) => poses[joint].Turn = Euler(pitch, yaw, roll);

    public void Shift(int joint, Vector3 by) => poses[joint].Shift += by;

    public void Scale(int joint, Vector3 by) => poses[joint].Scale *= by;
}
