/*
 * Counts one more appraise time whenever the window starts; pressing its item calls ShareIMG on
 * the screen data and closes the window.
 */
namespace Game.Hall;

/// <summary>Lets content players tell others about the house.</summary>
public sealed class ViewQuestionNaireFenXiang : PopWindowBase
{
    public void Share()
    {
        Helper._ScreenData.ShareIMG();
        Close();
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Panel/FuncRoot/Item", Share);
    }

    protected override void Started()
    {
        base.Started();
        RatingSystem.Instance.IncreaseAppraiseTimes();
    }
}
