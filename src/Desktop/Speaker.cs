using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Tavolix.Engine;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>
/// Feeds the mixer into the sound device, and lets go of it while the game is out of sight. A machine without one plays in silence.
/// A sound server that hangs, or a device that another program has taken, holds up whoever opens or closes it, for hours if need be.
/// So this is done beside the game, one step at a time.
/// </summary>
sealed unsafe class Speaker : IDisposable
{
    const ulong LookEvery = 3_000_000_000;
    /// <summary>SDL wants its sound to start and end on the main thread. So that waits for each step, long enough unless something hangs.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(0.2);

    /// <summary>Held while sound is mixed: a device that was left hanging can ask for some when the game's sounds are gone.</summary>
    static readonly Lock mixing = new();
    static Mixer? mixer;
    static volatile bool wasFed;
    static readonly float[] buffer = new float[8192];

    // The rest belongs to the step until it has ended, and to the game's thread from then on.
    Task step = Task.CompletedTask;
    SDL_AudioStream* stream;
    HashSet<(SDL_AudioDeviceID Id, string? Name)> devices = [];
    bool hasSound, hasPlayed, isOpen, isLost;
    ulong nextLook;

    public Speaker(Mixer source)
    {
        mixer = source;
        Run(Start);
    }

    /// <summary>Finds another device or a restarted sound server when it has to. Called in every frame.</summary>
    public void Update(bool isPaused)
    {
        if (!step.IsCompleted || !hasSound || SDL_GetTicksNS() < nextLook) return;
        if (isOpen && (isPaused || !IsConnected())) Run(Close);
        else if (isOpen) LookLater();
        else if (isLost) Run(End);   // only then, since SDL may crash if a device leaves at this very moment
        else if (!isPaused) Run(Start);
    }

    void Run(Action next)
    {
        SDL_PumpEvents();   // SDL tells this thread of lost devices, and crashes if it does so after their end
        step = Task.Factory.StartNew(next, TaskCreationOptions.LongRunning);
        Task.WaitAny([step], patience);
    }

    void Start()
    {
        if (mixer is not { } source) return;
        isOpen = SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0 || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (isOpen)
        {
            devices = FindDevices();
            source.SkipMissed();
            var format = new SDL_AudioSpec { channels = 2, format = SDL_AUDIO_F32, freq = source.SampleRate };
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
            if (stream != null)
            {
                // While a sound server restarts, another way to its loudspeakers could keep it out, so the one that leads there is kept to.
                // ALSA is such another way, taken while there was no server: one may still come.
                if (SDL_GetCurrentAudioDriver() is not "alsa" and var driver) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver);
                SDL_ResumeAudioStreamDevice(stream);
            }
        }
        if (stream == null && !hasSound) Log.Info($"No sound: {SDL_GetError()}");
        hasSound |= isOpen;
        hasPlayed |= stream != null;
        LookLater();
    }

    void Close()
    {
        isLost |= stream == null;   // a sound server may have come since, and only a new start finds it
        SDL_DestroyAudioStream(stream);
        stream = null;
        isOpen = false;
        nextLook = 0;
    }

    void End()
    {
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        isLost = false;
    }

    void LookLater() => nextLook = SDL_GetTicksNS() + LookEvery;

    /// <summary>Whether the device in use is still there and asks for sound or, where there has never been one, none has come.</summary>
    bool IsConnected()
    {
        var before = devices;
        devices = FindDevices();
        // Without a word, another program gives back the device that it took while the game was put away.
        if (stream == null) return !(isLost = hasPlayed || !devices.IsSubsetOf(before));
        // Some servers take their devices along when they go, others only ask for no more sound.
        isLost = !Interlocked.Exchange(ref wasFed, false);
        // The name alone would not tell: two headsets can share one, and after its end a device still goes by it.
        string? name = SDL_GetAudioDeviceName(SDL_GetAudioStreamDevice(stream));
        return !isLost && !before.Except(devices).Any(gone => gone.Name == name);
    }

    static HashSet<(SDL_AudioDeviceID, string?)> FindDevices()
    {
        using var ids = SDL_GetAudioPlaybackDevices();
        return [.. Enumerable.Range(0, ids?.Count ?? 0).Select(i => (ids![i], SDL_GetAudioDeviceName(ids[i])))];
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint _, SDL_AudioStream* stream, int wanted, int __)
    {
        wasFed = true;
        int samples = wanted / sizeof(float);
        lock (mixing)
            fixed (float* data = buffer)
                while (samples > 0 && mixer is not null)
                {
                    int part = Math.Min(samples, buffer.Length);
                    mixer.Mix(buffer.AsSpan(0, part));
                    SDL_PutAudioStreamData(stream, (nint)data, part * sizeof(float));
                    samples -= part;
                }
    }

    /// <summary>Waits for no step that hangs: it ends with the program.</summary>
    public void Dispose()
    {
        lock (mixing) mixer = null;
        if (step.IsCompleted) Run(Close);
        if (step.IsCompleted) Run(End);
    }
}
