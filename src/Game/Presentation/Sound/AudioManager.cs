using Game.Data;

namespace Game.Globle;

/// <summary>Plays one piece of music and any number of sounds, as loud as the player wants them.</summary>
public static class AudioManager
{
    /// <summary>The voices that a figure can have.</summary>
    public static readonly VoiceInfo[] m_VoiceInfos =
    [
        new(Gender.Man, UsualVoice.OfMen, "熱情", true),
        new(Gender.Man, 2, "不羈", false),
        new(Gender.Man, 3, "渾厚", false),
        new(Gender.Man, 4, "深沉", false),
        new(Gender.Man, 5, "輕佻", false),
        new(Gender.Man, 6, "成熟", false),
        new(Gender.Man, 7, "搞怪", false),
        new(Gender.Man, 8, "沙啞", false),
        new(Gender.Man, 9, "溫柔", false),
        new(Gender.Woman, UsualVoice.OfWomen, "可愛", true),
        new(Gender.Woman, 12, "蘿莉", false),
        new(Gender.Woman, 13, "自信", false),
        new(Gender.Woman, 14, "冷艷", false),
        new(Gender.Woman, 18, "傲嬌", false),
        new(Gender.Woman, 19, "天真", false),
        new(Gender.Woman, 15, "娃娃音", false),
        new(Gender.Woman, 17, "古靈精怪", false),
    ];

    /// <summary>A sound's source stays a little longer than the sound.</summary>
    const float Rest = 1;

    static readonly HashSet<string> missing = [];
    static AudioSource? musicSource;

    public static bool OpenMusic
    {
        get => Preferences.Player.GetInt("OpenMusic", 1) == 1;
        set
        {
            musicSource?.Mute = !value;
            Preferences.Player.Set("OpenMusic", value ? 1 : 0);
        }
    }

    /// <summary>From 0 to 1, as all volumes.</summary>
    public static float MusicVolume
    {
        get => Preferences.Player.GetFloat("MusicVolume", 1);
        set
        {
            musicSource?.Volume = value;
            Preferences.Player.Set("MusicVolume", Math.Clamp(value, 0, 1));
        }
    }

    public static bool OpenSound
    {
        get => Preferences.Player.GetInt("OpenSound", 1) == 1;
        set
        {
            foreach (var source in SoundSources)
                source.Mute = !value;
            Preferences.Player.Set("OpenSound", value ? 1 : 0);
        }
    }

    public static float SoundVolume
    {
        get => Preferences.Player.GetFloat("SoundVolume", 1);
        set
        {
            foreach (var source in SoundSources)
                source.Volume = value;
            Preferences.Player.Set("SoundVolume", Math.Clamp(value, 0, 1));
        }
    }

    /// <summary>In the gallery, where no game runs, any object will do.</summary>
    static SceneObject Home => HotMain.instance.IsAlive() ? HotMain.instance.SceneObject : Scene.Current.Roots[0];

    static IEnumerable<AudioSource> SoundSources => Home.GetComponents<AudioSource>().Where(source => source != musicSource);

    /// <summary>Plays this music from its beginning, again and again, in place of what played before.</summary>
    public static void PlayMusic(string musicName)
    {
        if (FindClip(musicName) is not { } clip)
            return;
        if (!musicSource.IsAlive())
            musicSource = Home.AddComponent<AudioSource>();
        musicSource.Volume = MusicVolume;
        musicSource.Mute = !OpenMusic;
        musicSource.Loop = true;
        musicSource.Clip = clip;
        musicSource.Play();
    }

    /// <summary>
    /// Plays a sound once, or again and again for as many seconds as <paramref name="duration"/> says. A button and what it does
    /// may sound alike: what has begun in this frame isn't begun again, or it would be twice as loud.
    /// </summary>
    public static void PlaySound(string soundName, float duration = 0)
    {
        if (FindClip(soundName) is not { } clip
            || SoundSources.Any(source => source.Clip == clip && source is { IsPlaying: true, Time: 0 }))
        {
            return;
        }
        var source = Home.AddComponent<AudioSource>();
        source.Volume = SoundVolume;
        source.Mute = !OpenSound;
        source.Loop = duration > 0;
        source.Clip = clip;
        source.Play();
        source.After(duration > 0 ? duration : clip.Length + Rest, source.Destroy);
    }

    /// <summary>Plays a sound when this object has ended those before it.</summary>
    public static void PlaySoundByQueueOnSceneObject(string soundName, SceneObject go) => QueueSoundSource.AddSound(soundName, go);

    /// <summary>The wanted voice if this sex has it, else the one that a figure has at first.</summary>
    public static int GetDefaultVocieType(int roleSex, int voiceType) =>
        m_VoiceInfos.Any(voice => voice.sex == roleSex && voice.localSoundId == voiceType)
            ? voiceType
            : m_VoiceInfos.First(voice => voice.isDefault && (voice.sex == Gender.Man) == (roleSex == Gender.Man)).localSoundId;

    /// <summary>A clip that nobody has recorded is noted once.</summary>
    internal static AudioClip? FindClip(string name)
    {
        var clip = AssetManage.Instance.GetAudioClip(name);
        if (clip == null && missing.Add(name))
            HotMain.SaveLog(name);
        return clip;
    }
}
