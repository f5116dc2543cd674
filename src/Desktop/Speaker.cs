using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Tavolix.Engine;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>Feeds the mixer into the sound device. A machine without one plays in silence.</summary>
sealed unsafe class Speaker : IDisposable
{
    const ulong LookEvery = 3_000_000_000;

    static Mixer? mixer;
    static volatile bool wasFed;
    static readonly float[] buffer = new float[8192];
    readonly bool hasSound;
    SDL_AudioStream* stream;
    ulong lastLook = SDL_GetTicksNS();

    public Speaker(Mixer source)
    {
        mixer = source;
        Open();
        hasSound = stream != null;
        // While a sound server restarts, another way to its loudspeakers could keep it out, so this one is kept to.
        if (hasSound) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());
        else Log.Info($"No sound: {SDL_GetError()}");
    }

    /// <summary>Finds the sound server again after it has restarted. Called in every frame.</summary>
    public void StayConnected()
    {
        ulong now = SDL_GetTicksNS();
        if (!hasSound || now - lastLook < LookEvery) return;
        lastLook = now;
        // Some servers take their devices along when they go, others only ask for no more sound.
        bool isConnected = wasFed && HasDevice;
        wasFed = false;
        if (isConnected) return;
        Close();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) Open();
    }

    static bool HasDevice
    {
        get
        {
            int count;
            SDL_free(SDL_GetAudioPlaybackDevices(&count));
            return count > 0;
        }
    }

    void Open()
    {
        var format = new SDL_AudioSpec { channels = 2, format = SDL_AUDIO_F32, freq = mixer!.SampleRate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
    }

    void Close()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint _, SDL_AudioStream* stream, int wanted, int __)
    {
        wasFed = true;
        int samples = wanted / sizeof(float);
        fixed (float* data = buffer)
            while (samples > 0 && mixer is not null)
            {
                int part = Math.Min(samples, buffer.Length);
                mixer.Mix(buffer.AsSpan(0, part));
                SDL_PutAudioStreamData(stream, (nint)data, part * sizeof(float));
                samples -= part;
            }
    }

    public void Dispose()
    {
        Close();
        mixer = null;
    }
}
