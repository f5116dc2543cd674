using System.Collections.Concurrent;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// Loads assets by name. Pictures are known at once; their pages open when drawn and are released when they have not been
/// drawn for a while, unless <see cref="LoadPictures"/> has asked for them. Files can be read as they are; any other kind of
/// asset is loaded by the loader that its subsystem registers.
/// </summary>
public sealed class AssetStore : IDisposable
{
    const double IdlePageSeconds = 30;

    static readonly AtlasPage placeholder = new(static _ => DrawPlaceholder());

    readonly string folder;
    readonly AtlasPage[] pages;
    readonly bool opensAhead;
    readonly ConcurrentDictionary<string, Picture> pictures = new();
    readonly ConcurrentDictionary<Type, Delegate> loaders = new();
    readonly ConcurrentQueue<SoundClip> sounds = new();

    /// <param name="screen">Where pictures will be drawn.</param>
    public AssetStore(string folder, IScreen? screen = null)
    {
        this.folder = folder;
        opensAhead = screen?.DrawsEveryFrame ?? true;
        var index = Require(PictureIndex.FileName, _ => PictureIndex.Read(folder));
        pages = [.. index.Pages.Select(file => new AtlasPage(half => Require(file, path => PicturePage.Read(path, half)), screen))];
        foreach (var (name, entry) in index.Pictures)
            pictures[name] = new Picture(name, pages[entry.Page], entry);
        RegisterShared(key => ReadSound($"audio/{key}.wav"));
        RegisterShared(key => PuppetFile.Read(key, name => Text($"puppets/{name}.json")));
    }

    /// <summary>The first required file that proved unusable. The host ends the program when this is set.</summary>
    public UnusableFileException? Fault { get; private set; }

    /// <summary>Reads a file that the game cannot do without, given its full path. A failure is thrown, and kept as <see cref="Fault"/>.</summary>
    public T Require<T>(string path, Func<string, T> read)
    {
        try { return UnusableFileException.Guard(Path.Combine(folder, path), read); }
        catch (UnusableFileException failure)
        {
            Fault ??= failure;
            throw;
        }
    }

    /// <summary>Returns a picture by name. An unknown name gives a magenta picture and one error in the log.</summary>
    public Picture Picture(string name) => pictures.GetOrAdd(name, static missing =>
    {
        Log.Error($"There is no picture \"{missing}\"");
        return new Picture(missing, placeholder, new PictureEntry(0, 0, 0, 64, 64, 0, 0, 1, 64, 64, ""));
    });

    /// <summary>Opens and keeps the pages of all pictures whose name has this prefix, so that no frame showing them stalls.</summary>
    public AssetLoad<Picture[]> LoadPictures(string start)
    {
        var found = pictures.Values.Where(picture => picture.Name.StartsWith(start, StringComparison.Ordinal)).ToArray();
        var load = new AssetLoad<Picture[]>(start);
        load.Task = Finish(load, async () =>
        {
            if (found.Length == 0)
                throw new FileNotFoundException($"There is no picture \"{start}\"");
            foreach (var picture in found) picture.Atlas.IsKept = true;
            if (!opensAhead) return found;
            var opening = found.Select(picture => picture.Atlas).Distinct().Select(page => GameThread.Track(Task.Run(page.Open))).ToArray();
            for (int i = 0; i < opening.Length; i++)
            {
                await opening[i];
                load.Progress = (i + 1f) / opening.Length;
            }
            return found;
        });
        return load;
    }

    /// <summary>Hands the kept pages to the screen, one a frame. Otherwise the first frame that shows a page would have to.</summary>
    public async Task UploadPictures(CancellationToken ct)
    {
        if (!opensAhead) return;
        foreach (var page in pages.Where(page => page.IsKept && !page.IsShown))
        {
            await Task.Run(page.Open, ct);
            await Wait.Frame(ct);
            _ = page.Image;
        }
    }

    /// <summary>Releases idle pages, and lets at most one change its size. Called after a frame was drawn, so what is in sight stays.</summary>
    internal void UpdatePages(double now)
    {
        foreach (var page in pages) page.ReleaseIfIdle(now, IdlePageSeconds);
        foreach (var page in pages)
            if (page.TryChangeSize()) break;
    }

    public bool Exists(string path) => File.Exists(Path.Combine(folder, path));

    public byte[] Bytes(string path) => File.ReadAllBytes(Known(path));

    public string Text(string path) => File.ReadAllText(Known(path));

    /// <summary>Registers the loader for a kind of asset. It may run on a worker thread and throws when it fails.</summary>
    public void Register<T>(Func<string, T> loader) => loaders[typeof(T)] = loader;

    /// <summary>Registers a loader whose results are cached by key, for assets that never change.</summary>
    public void RegisterShared<T>(Func<string, T> loader)
    {
        var known = new ConcurrentDictionary<string, Lazy<T>>();
        Register(key => known.GetOrAdd(key, _ => new Lazy<T>(() => loader(key))).Value);
    }

    /// <summary>Loads synchronously.</summary>
    public AssetLoad<T> Load<T>(string key)
    {
        var load = new AssetLoad<T>(key);
        load.Task = Finish(load, () => Task.FromResult(Read<T>(key)));
        return load;
    }

    /// <summary>Loads on a worker thread and ends on the thread that asked.</summary>
    public AssetLoad<T> LoadAsync<T>(string key)
    {
        var load = new AssetLoad<T>(key);
        load.Task = Finish(load, () => GameThread.Track(Task.Run(() => Read<T>(key))));
        return load;
    }

    public void Dispose()
    {
        foreach (var page in pages) page.Dispose();
        foreach (var sound in sounds) sound.Dispose();
    }

    static async Task<T?> Finish<T>(AssetLoad<T> load, Func<Task<T>> work)
    {
        try
        {
            load.Succeed(await work());
        }
        catch (Exception error)
        {
            load.Fail(error);
        }
        return load.Result;
    }

    T Read<T>(string key) => loaders.TryGetValue(typeof(T), out var loader)
        ? ((Func<string, T>)loader)(key)
        : throw new NotSupportedException($"Nothing loads \"{key}\" as {typeof(T).Name}");

    SoundClip ReadSound(string path)
    {
        var sound = SoundClip.Open(Known(path));
        sounds.Enqueue(sound);
        return sound;
    }

    string Known(string path)
    {
        string file = Path.Combine(folder, path);
        return File.Exists(file) ? file : throw new FileNotFoundException($"There is no asset \"{path}\"", file);
    }

    static SKImage DrawPlaceholder()
    {
        using var surface = SKSurface.Create(PicturePage.Format(64, 64));
        surface.Canvas.Clear(SKColors.Magenta);
        return surface.Snapshot();
    }
}
