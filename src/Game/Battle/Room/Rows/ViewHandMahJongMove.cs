namespace Game.Model;

/// <summary>Moves a card within a row on the table in space.</summary>
public sealed class ViewHandMahJongMove : CardArc
{
    protected override float Lift => .04f;
}
