using System.Collections;

namespace Game.Fight;

/// <summary>Opens each game: a picture, the dealing, then the signals on which everybody else begins.</summary>
public sealed class ViewDeskMahJong : GameMonoBase
{
    const float PictureTime = 1.5f;
    const float BannerTime = 1.2f;

    /// <summary>How long the dealt cards stay after the signal.</summary>
    const float Rest = .5f;

    string lastOtherPlayerId = "";

    static FightManager Table => FightManager.Instance;

    protected override void Started()
    {
        base.Started();
        eventTable.Add(GameEventType.StartGame, _ => StartILRoutine(PlayAnimation()));
    }

    IEnumerator PlayAnimation()
    {
        yield return ShowKaiJuLogo();
        var isForTwo = Table.playType.SeatsFaceEachOther;
        if (Show(isForTwo ? "chudadifapai_shuangren" : "chudadifapai") is { } dealing)
        {
            var length = dealing.GetComponent<Animator>()?.State.Length ?? 0;
            Globle.AudioManager.PlaySound("fapai", length);
            yield return Wait.Seconds(length);
            After(Rest, dealing.Destroy);
        }
        Table.PlayAnimation();
        Table.PlayTakeCardAnimation();
    }

    /// <summary>Says that the game begins. Players for two are shown to each other, unless they have just met.</summary>
    IEnumerator ShowKaiJuLogo()
    {
        Globle.AudioManager.PlaySound("kaiju");
        var (picture, time) = ("kaiju", PictureTime);
        if (Table.playType.SeatsFaceEachOther)
        {
            var opponent = Table.localPlayerInfo!.OtherMsgPlayerInfo[0].PlayerId;
            if (opponent == lastOtherPlayerId)
                yield break;
            lastOtherPlayerId = opponent;
            (picture, time) = ("UIVS", BannerTime);
        }
        if (Show(picture) is not { } shown)
            yield break;
        yield return Wait.Seconds(time);
        shown.Destroy();
    }

    /// <summary>Shows a template over the table. One that is missing is no reason to keep the game waiting.</summary>
    static SceneObject? Show(string template)
    {
        var shown = AssetManage.Instance.LoadSceneObject(template, UIRoot.Instance.LV1);
        if (shown == null)
            Log.Error($"the game opens without \"{template}\"");
        return shown;
    }
}
