namespace Game.Fight;

/// <summary>Puts the table in space together: furniture, the player's eyes, guests, the card set, and what lies on the table.</summary>
public sealed class FightModelControler : GameMonoBase
{
    protected override void Started()
    {
        base.Started();
        SceneObject.AddComponent<MahJongDesktopFactor>();
        SceneObject.AddComponent<ViewCamera>();
        SceneObject.AddComponent<ViewPlayer>();
        SceneObject.AddComponent<MahJongModelFactor>();
        SceneObject.AddComponent<ViewDeskMahJong>();
    }
}
