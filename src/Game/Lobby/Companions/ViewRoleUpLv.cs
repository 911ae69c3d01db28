/*
 * Shows the star row one short, lights the flash on what NewStars picks, then draws the full row
 * and lets those stars shrink into place. ViewRoleTopLv runs the same routine with another sound
 * and other stars. Set roleId before Started, which already uses it.
 */
using System.Collections;

namespace Game.Hall;

/// <summary>Praises a companion's new star: first the old row, then a flash, from which the star comes down.</summary>
public class ViewRoleUpLv : PopWindowBase
{
    const float Pause = .5f, LandingTime = .35f, LandingScale = 1.8f;

    public int roleId { get; set; } = 1;

    protected override bool EnableCloseMask => true;

    protected virtual string Sound => "Role_Up";

    protected static int StarsIn(SceneObject row) => row.Transform.ChildCount;

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        Globle.AudioManager.PlaySound(Sound);
        var light = SceneObject.Find<SkeletonImage>("Praise/PopBG");
        light?.Play("loop1", loops: false);
        light?.Queue("loop2", loops: true);
        VisitCard.Show(SceneObject.Find("Praise/Effect/Tip")!, roleId);
        StartILRoutine(Praise(SceneObject.Find("Praise/Effect/StarRoot")!));
    }

    IEnumerator Praise(SceneObject stars)
    {
        // GetRoleStar turns the star level into the value that the row draws for this quality.
        var value = Tool.GetRoleStar(RoleKit.StarOf(roleId), DataManager.Instance.RoleTable[roleId].quality);
        StarRow.Show(stars, value - 1);
        yield return Wait.Seconds(Pause);
        // Kept as a list so that the flash and the landing use the same stars. In a row of five,
        // value 7 picks (7 - 1) % 5 = 1, the second place.
        var risen = NewStars(stars, value).ToList();
        foreach (var star in risen)
            star.Find("Flash")!.IsActive = true;
        yield return Wait.Seconds(Pause);
        StarRow.Show(stars, value);
        foreach (var star in risen)
        {
            star.Transform.LocalScale = new(LandingScale);
            star.Transform.ScaleTo(1, LandingTime).Eased(Easing.OutCubic);
        }
    }

    /// <summary>The star that has changed.</summary>
    protected virtual IEnumerable<SceneObject> NewStars(SceneObject row, int value) =>
        [row.Transform.GetChild((value - 1) % StarsIn(row)).SceneObject];
}
