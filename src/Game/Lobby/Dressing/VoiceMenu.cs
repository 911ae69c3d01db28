/*
 * Lists the voices whose sex matches the current model; a press stores the voice in Room, has the
 * rows redrawn and plays the first phrase of that voice in the table, if there is one.
 */
using Game.Globle;

namespace Game.Hall;

/// <summary>The voices that the figure can have. Each press lets one be heard.</summary>
/// <param name="transform">Made from the template "VoiceSubMenu".</param>
public sealed class VoiceMenu(Transform transform) : FabricateNormalView(transform)
{
    UIScrollControl List => transform.SceneObject.Find<UIScrollControl>("List")!;

    public override void Show()
    {
        base.Show();
        VoiceInfo[] voices = [.. AudioManager.m_VoiceInfos.Where(voice => voice.sex == CurrentModel.Sex)];
        List.Open(voices.Length, (index, row) =>
        {
            var voice = voices[index];
            row.SetText("Text", voice.desc);
            row.SetText("Select/Text", voice.desc);
            row.SetActive("Select", voice.localSoundId == Room.curVoiceType);
            SetButton(row, () => SwitchVoice(voice));
        });
    }

    void SwitchVoice(VoiceInfo voice)
    {
        Room.curVoiceType = voice.localSoundId;
        // Only the row callback given to Open sets the mark, by comparing with Room.curVoiceType,
        // so the new voice must be stored before this.
        List.RefreshLayoutUI();
        if (DataManager.Instance.RoleHotLanguageTable.Values.FirstOrDefault(phrase => phrase.voiceType == voice.localSoundId) is { } sample)
            AudioManager.PlaySound(Config.Language + sample.sound);
    }
}
