using Game;
using Game.Globle;
using Ginkgo;

namespace GameTests;

public sealed class SoundTests
{
    [Fact]
    public void Sounds_follow_their_settings_and_leave_the_music_alone() => HeadlessGame.RunAtLogin(async _ =>
    {
        var home = HotMain.instance.SceneObject;
        await HeadlessGame.Until(() => home.GetComponent<AudioSource>() != null);
        var music = home.GetComponents<AudioSource>().Single(source => source.Loop);
        AudioManager.PlaySound("Menu");
        // What a button does may sound like the button.
        AudioManager.PlaySound("Menu");
        AudioManager.PlaySound("no such sound");
        var sound = home.GetComponents<AudioSource>().Single(source => source != music);
        AudioManager.OpenSound = false;
        AudioManager.SoundVolume = .5f;
        AudioManager.MusicVolume = .25f;
        Assert.Equal((true, .5f, false, .25f), (sound.Mute, sound.Volume, music.Mute, music.Volume));
        await Task.Yield();
        AudioManager.PlaySound("Menu");
        Assert.Equal(3, home.GetComponents<AudioSource>().Count);
        await HeadlessGame.Until(() => home.GetComponents<AudioSource>().Count == 1);
        AudioManager.PlaySound("Menu");
        Assert.True(home.GetComponents<AudioSource>().Single(source => source != music).Mute);

        // Both sliders stand at zero, and they are behind the login.
        AudioManager.OpenSound = true;
        AudioManager.SoundVolume = 0;
        AudioManager.MusicVolume = 0;
        var speaker = Scene.Current.Find("UILogin(Clone)/Sound")!.GetComponent<Button>()!;
        speaker.Click();
        Assert.Equal((true, 1, true, 1),
            (AudioManager.OpenSound, AudioManager.SoundVolume, AudioManager.OpenMusic, AudioManager.MusicVolume));
        speaker.Click();
        Assert.False(AudioManager.OpenSound || AudioManager.OpenMusic);

        Assert.Equal((11, 1, 18),
            (AudioManager.GetDefaultVocieType(2, 5), AudioManager.GetDefaultVocieType(1, 0), AudioManager.GetDefaultVocieType(2, 18)));
    });
}
