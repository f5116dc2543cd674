using R3;

namespace Tavolix.Shell;

/// <summary>Plays music and effects by key. The sounds of the board's events are in the file beside this one.</summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    const float FadeInSeconds = 0.2f, AtOnceSeconds = 0.01f;

    /// <summary>For effects that play their clips in turn: the last clip, and when it was played by the device's clock.</summary>
    readonly Dictionary<AudioKey, (int Index, DateTime Time)> lastPlaySoundFx = [];
    Voice? music;
    TweenHandle scaleVolumeHandle;

    /// <summary>The piece that plays, or is about to.</summary>
    public string? CurrentMusicAudioClip { get; private set; }
    public AudioConfig[] SoundFxArray { get; set; } = AudioConfig.ForAll("Sfx");
    public AudioConfig[] MusicArray { get; set; } = AudioConfig.ForAll("Bg");

    static Mixer Sound => World.Current.Sound;
    static AssetStore Assets => World.Current.Assets;

    protected override void OnFirstRun()
    {
        var settings = SettingDataSave.Instance;
        settings.GetSettingData(SettingType.Sound).Value.ReactiveProperty.Subscribe(SetSoundFx).RegisterTo(Life);
        settings.GetSettingData(SettingType.Music).Value.ReactiveProperty.Subscribe(SetMusic).RegisterTo(Life);
        Node.World.PauseChanged += PauseMusic;
        PauseMusic(Node.World.IsPaused);
        ListenToBoard();
        // Effects are loaded ahead, so that none comes late.
        foreach (string clip in SoundFxArray.SelectMany(config => config.AudioClip)) _ = Assets.LoadAsync<SoundClip>(clip);
    }

    protected override void OnDestroyed()
    {
        Node.World.PauseChanged -= PauseMusic;
        StopListeningToBoard();
        music?.Stop();
    }

    public void PlaySoundFx(AudioKey key, float delay)
    {
        if (GetFxAudioConfig(key) is { AudioClip: { Length: > 0 } clips }) PlaySoundFx(clips.GetRandomElement(), delay);
    }

    public void PlaySoundFx(string? clip, float delay)
    {
        if (!string.IsNullOrEmpty(clip)) PlaySoundDelay(clip, delay).Forget();
    }

    public void PlaySoundFxIndex(AudioKey key, int index, float delay)
    {
        if (GetFxAudioConfig(key) is { AudioClip: { Length: > 0 } clips }) PlaySoundFx(clips[index], delay);
    }

    /// <summary>Plays the key's next clip each time it is called again within <paramref name="stackTime"/> seconds. The last clip repeats.</summary>
    public void PlaySoundFxStack(AudioKey key, float stackTime, float delay)
    {
        if (GetFxAudioConfig(key) is not { AudioClip: { Length: > 0 } clips }) return;
        int index = lastPlaySoundFx.TryGetValue(key, out var last) && last.Time.AddSeconds(stackTime) > Time.DeviceNow
            ? Math.Min(last.Index + 1, clips.Length - 1) : 0;
        lastPlaySoundFx[key] = (index, Time.DeviceNow);
        PlaySoundFx(clips[index], delay);
    }

    /// <summary>Switches the music at once.</summary>
    public void PlayMusic(AudioKey key)
    {
        if (!TakeMusic(key)) return;
        scaleVolumeHandle.TryStop();
        SetMusicAudioSourceVolume(1);
        StartMusic().Forget();
    }

    /// <summary>Switches the music with a fade through silence. Music that already plays, or is on its way, goes on.</summary>
    public void ChangeMusic(AudioKey key, float time)
    {
        if (!TakeMusic(key)) return;
        scaleVolumeHandle.TryStop();
        scaleVolumeHandle = Tween.Run(GetMusicAudioSourceVolume(), 0f, time / 2, SetMusicAudioSourceVolume, owner: this, onDone: () =>
        {
            StartMusic().Forget();
            scaleVolumeHandle = Tween.Run(0f, 1f, FadeInSeconds, SetMusicAudioSourceVolume, owner: this);
        });
    }

    public void SetMusicAudioSourceVolume(float volume) => Sound.Music.Volume = volume;
    public float GetMusicAudioSourceVolume() => Sound.Music.Volume;
    public void SetSoundFx(bool on) => Sound.Effects.Muted = !on;
    public void SetMusic(bool on) => Sound.Music.Muted = !on;

    public AudioConfig? GetFxAudioConfig(AudioKey key) => Array.Find(SoundFxArray, config => config.AudioKey == key);
    public AudioConfig? GetMusicAudioConfig(AudioKey key) => Array.Find(MusicArray, config => config.AudioKey == key);

    void PauseMusic(bool paused) => Sound.Music.Paused = paused;

    async Task PlaySoundDelay(string clip, float delay)
    {
        if (delay >= AtOnceSeconds) await Wait.Seconds(delay, Life);
        if (Assets.Load<SoundClip>(clip).Result is { } sound) Sound.Play(sound, Sound.Effects);
    }

    /// <summary>Makes one of the key's clips the current music. False when there is none, or when it is current already.</summary>
    bool TakeMusic(AudioKey key)
    {
        if (GetMusicAudioConfig(key) is not { AudioClip: { Length: > 0 } clips }) return false;
        string clip = clips.GetRandomElement();
        if (clip == CurrentMusicAudioClip) return false;
        CurrentMusicAudioClip = clip;
        return true;
    }

    /// <summary>Opens the current piece in the background and plays it.</summary>
    async Task StartMusic()
    {
        string? wanted = CurrentMusicAudioClip;
        music?.Stop();
        music = null;
        var clip = await Assets.LoadAsync<SoundClip>(wanted!).Task;
        if (clip is not null && wanted == CurrentMusicAudioClip && music is null && !IsDestroyed)
            music = Sound.Play(clip, Sound.Music, loop: true);
    }
}
