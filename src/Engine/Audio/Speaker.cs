using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>The one sound device, opened when the first sound is played. Without one everything goes on in silence.</summary>
static unsafe class Speaker
{
    const int Block = 1024;

    static readonly Lazy<bool> isOpen = new(Open);
    static readonly float[] mix = new float[Block * ClipFormat.Channels];
    static volatile Voice[] voices = [];

    public static Voice? Play(AudioClip clip, float from, float volume, bool loops)
    {
        if (!isOpen.Value)
            return null;
        var voice = new Voice(clip.Open(), (int)(from * ClipFormat.Rate), volume * clip.Gain, loops);
        // The sound thread reads the list as it is, so a changed one takes its place.
        voices = [.. voices.Where(other => !other.IsOver), voice];
        return voice;
    }

    static bool Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return Fail();
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = ClipFormat.Channels, freq = ClipFormat.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (stream is null)
            return Fail();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return SDL_ResumeAudioStreamDevice(stream);
    }

    static bool Fail()
    {
        Log.Warning($"No sound: {SDL_GetError()}");
        return false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint data, SDL_AudioStream* stream, int wanted, int total)
    {
        for (var left = wanted / sizeof(float); left > 0; left -= mix.Length)
        {
            var part = mix.AsSpan(0, Math.Min(left, mix.Length));
            part.Clear();
            foreach (var voice in voices)
                voice.Mix(part);
            for (var i = 0; i < part.Length; i++)
                part[i] /= short.MaxValue;
            fixed (float* samples = part)
                SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
        }
    }
}
