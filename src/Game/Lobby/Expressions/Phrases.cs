using Game.Data;

namespace Game.Hall;

/// <summary>Which phrases there are for whom.</summary>
static class Phrases
{
    const string Mandarin = "P_", Cantonese = "G_";

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>The voice in which the player's figure speaks; men have one for phrases.</summary>
    public static int OwnVoice => Player.CreateRoleId == Gender.Man
        ? UsualVoice.OfMen
        : Globle.AudioManager.GetDefaultVocieType(Player.CreateRoleId, Player.VoiceType);

    /// <summary>Whether the player's figure can ever say phrases in a voice.</summary>
    public static bool IsOpen(int sex, int voice) => sex == Player.CreateRoleId && (sex != Gender.Man || voice == OwnVoice);

    /// <summary>Whether a phrase is made for the language that the player hears.</summary>
    public static bool IsHeard(Data.HotLanguageData phrase) => phrase.language switch
    {
        1 => Config.Language == Mandarin,
        2 => Config.Language == Cantonese,
        _ => true,
    };
}
