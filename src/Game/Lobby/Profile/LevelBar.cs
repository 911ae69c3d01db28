/*
 * Keeps two pairs of level and experience, the shown one and the target, and moves the first
 * towards the second. SetPlayerLvData only sets the target after its first call; EachFrame then
 * turns the time passed into steps until the pairs are equal.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Shows the player's level and experience, and lets both grow when more has come.</summary>
public sealed class LevelBar : IL_UIBase
{
    const float ShareOfStep = .05f, FlashTime = 1;
    const long LeastStep = 2;

    /// <summary>
    /// A level of -1 means that nothing has been shown yet.
    /// </summary>
    int mPlayerLv = -1, mPlayerTragetLv;
    long mPlayerExp, mPlayerTargetExp;

    /// <summary>Steps are told in frames, of which thirty are a second.</summary>
    float frames;

    static Table<PlayerLvData> Levels => DataManager.Instance.PlayerLvTable;

    /// <summary>Shows the record: the first time at once, later step by step.</summary>
    public void SetPlayerLvData(int level, long experience)
    {
        (mPlayerTragetLv, mPlayerTargetExp) = (level, experience);
        if (mPlayerLv != -1)
            return;
        (mPlayerLv, mPlayerExp) = (level, experience);
        ShowLevel();
    }

    public void HideLvUpEffect() => SetActive(SceneObject, "Exp/Effect", false);

    protected override void EachFrame()
    {
        if ((mPlayerLv, mPlayerExp) == (mPlayerTragetLv, mPlayerTargetExp))
            return;
        // The fraction left over stays in the field for the next frame, so the pace doesn't depend
        // on the frame rate: 0.1 seconds make three steps.
        for (frames += Scene.Current.Time.Delta * Time.FramesPerSecond; frames >= 1; frames--)
            Step();
    }

    void Step()
    {
        var isLast = mPlayerLv >= mPlayerTragetLv;
        // A level without a row has no length to grow through, so the bar jumps to the target.
        if (isLast && mPlayerExp >= mPlayerTargetExp || !Levels.TryGetValue(mPlayerLv, out var level))
        {
            (mPlayerLv, mPlayerExp) = (mPlayerTragetLv, mPlayerTargetExp);
            ShowLevel();
            return;
        }
        var speed = (long)(level.exp * ShareOfStep);
        if (isLast)
            speed = Math.Min(speed, mPlayerTargetExp - mPlayerExp);
        // The least step keeps short levels moving. It may overshoot: one point short of the
        // target still adds 2, and the next step sets the exact value.
        mPlayerExp += Math.Max(speed, LeastStep);
        // The surplus is dropped, and the next level starts from 0.
        if (mPlayerExp >= level.exp && Levels.ContainsKey(mPlayerLv + 1))
        {
            (mPlayerLv, mPlayerExp) = (mPlayerLv + 1, 0);
            Flash();
        }
        ShowLevel();
    }

    void ShowLevel()
    {
        // Without a length for the level the bar is drawn full and the experience stands alone.
        var full = Levels.GetValueOrDefault(mPlayerLv)?.exp ?? 0;
        SetText("Lv", mPlayerLv.ToString());
        SetText("Exp/ExpTex", full > 0 ? $"{mPlayerExp}/{full}" : $"{mPlayerExp}");
        SceneObject.Find<Slider>("Exp")?.SetSilently(full == 0 ? 1 : (float)mPlayerExp / full);
    }

    void Flash()
    {
        // A flash already running isn't started again.
        if (SceneObject.Find("Exp/Effect") is not { IsActive: false } effect)
            return;
        effect.IsActive = true;
        ILInvoke(HideLvUpEffect, FlashTime);
    }
}
