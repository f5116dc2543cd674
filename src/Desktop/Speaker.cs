using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Tavolix.Engine;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>Feeds the mixer into the sound device. A machine without one plays in silence.</summary>
sealed unsafe class Speaker : IDisposable
{
    static Mixer? mixer;
    static readonly float[] buffer = new float[8192];
    readonly SDL_AudioStream* stream;

    public Speaker(Mixer source)
    {
        mixer = source;
        var format = new SDL_AudioSpec { channels = 2, format = SDL_AUDIO_F32, freq = source.SampleRate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (stream == null) Log.Info($"No sound: {SDL_GetError()}");
        else SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint _, SDL_AudioStream* stream, int wanted, int __)
    {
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
        if (stream != null) SDL_DestroyAudioStream(stream);
        mixer = null;
    }
}
