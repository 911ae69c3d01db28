using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>The one sound device, opened when the first sound is played. Without one everything goes on in silence.</summary>
static unsafe class Speaker
{
    const int Block = 1024;

    /// <summary>Milliseconds from one try to open a lost device again to the next.</summary>
    const int Pause = 2000;

    static readonly float[] mix = new float[Block * ClipFormat.Channels];
    static volatile Voice[] voices = [];
    static bool isOpen, hasSounded;

    /// <summary>When a lost device is tried next, by the clock of <see cref="Environment.TickCount64"/>; 0 before the first try.</summary>
    static long nextTry;

    static Speaker() => AppDomain.CurrentDomain.ProcessExit += (_, _) => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);

    public static Voice? Play(AudioClip clip, float from, float volume, bool loops)
    {
        if (!isOpen && nextTry == 0)
            Open();
        // Music waits for a device that comes back; any other sound would come too late.
        if (!isOpen && !(hasSounded && loops))
            return null;
        var voice = new Voice(clip.Open(), (int)(from * ClipFormat.Rate), volume * clip.Gain, loops);
        // The sound thread reads the list as it is, so a changed one takes its place.
        voices = [.. voices.Where(other => !other.IsOver), voice];
        return voice;
    }

    /// <summary>
    /// To be called when the system has lost a device:
    /// the whole sound service may have ended, and SDL would wait for it in silence.
    /// </summary>
    public static void OpenAgain()
    {
        if (!isOpen)
            return;
        // Another service could keep the device from the one that comes back.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Open();
    }

    /// <summary>Tries to bring back a lost device. A computer that never had a sound isn't asked again.</summary>
    public static void Watch()
    {
        if (hasSounded && !isOpen && Environment.TickCount64 >= nextTry)
            Open();
    }

    static void Open()
    {
        var isFirstTry = isOpen || nextTry == 0;
        // A sound that was stopped in silence doesn't come back to fade out.
        voices = [.. voices.Where(voice => !voice.IsEnding)];
        isOpen = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && OpenStream();
        hasSounded |= isOpen;
        nextTry = Environment.TickCount64 + Pause;
        if (isOpen)
            return;
        if (isFirstTry)
            Log.Warning($"No sound: {SDL_GetError()}");
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    static bool OpenStream()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = ClipFormat.Channels, freq = ClipFormat.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        return stream is not null && SDL_ResumeAudioStreamDevice(stream);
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
