namespace Game.Hall;

/// <summary>Praises a companion who has reached the last star: all stars shine.</summary>
public sealed class ViewRoleTopLv : ViewRoleUpLv
{
    const float TimeToClose = 2;

    protected override string Sound => "Special_hu";

    protected override void Started()
    {
        base.Started();
        SetActive(SceneObject, "Praise/Close", false);
        After(TimeToClose, () => SetActive(SceneObject, "Praise/Close", true));
    }

    protected override IEnumerable<SceneObject> NewStars(SceneObject row, int value) =>
        row.Transform.Children.ToArray().Select(star => star.SceneObject);
}
