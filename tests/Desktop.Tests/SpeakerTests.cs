/*
 * Tries the speaker on SDL's disk driver, which writes the sound to a file, so that a path can
 * behave like a troublesome device. One test puts a pipe there that blocks, the other takes the
 * file's folder away and brings it back. SDL's hints hold for the whole process and must be set
 * before a Speaker is made.
 */
using System.Diagnostics;
using SDL;
using Tavolix.Engine;

namespace Tavolix.Desktop;

public class SpeakerTests
{
    [Fact]
    public async Task A_device_that_hangs_holds_up_neither_the_start_nor_the_end()
    {
        if (!OperatingSystem.IsLinux()) return;
        string folder = Directory.CreateTempSubdirectory("tavolix-speaker-").FullName;
        // A pipe takes the device's place: whoever opens it waits for a reader, and whoever fills it waits for one that goes on.
        string device = Path.Combine(folder, "device");
        await Process.Start("mkfifo", device).WaitForExitAsync();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", device);

        var limit = TimeSpan.FromSeconds(10);
        var start = Task.Run(() => new Speaker(new Mixer()));
        // Only noted here and asserted after the pipe has a reader, because a start that does hang
        // could not be awaited before that.
        bool hasStarted = await Task.WhenAny(start, Task.Delay(limit)) == start;
        using (var reader = File.OpenRead(device))
        {
            var speaker = await start;
            // Waits for the first sound to arrive. Nobody reads during the following half second,
            // so the pipe can fill up and hold the writer when Dispose is called.
            reader.ReadByte();
            await Task.Delay(500);
            var end = Task.Run(speaker.Dispose);
            Assert.True(hasStarted);
            Assert.Same(end, await Task.WhenAny(end, Task.Delay(limit)));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_device_that_another_program_has_taken_meanwhile_is_asked_for_again()
    {
        string folder = Directory.CreateTempSubdirectory("tavolix-speaker-").FullName;
        string device = Path.Combine(folder, "taken", "device");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", device);
        Directory.CreateDirectory(Path.GetDirectoryName(device)!);
        using (var speaker = new Speaker(new Mixer()))
        {
            await Update(speaker, isPaused: true, seconds: 4);
            // The file goes with its folder, and opening it cannot bring the folder back. So the
            // file at the end proves that the device was opened anew.
            Directory.Delete(Path.GetDirectoryName(device)!, recursive: true);
            await Update(speaker, isPaused: false, seconds: 1);
            Directory.CreateDirectory(Path.GetDirectoryName(device)!);
            await Update(speaker, isPaused: false, seconds: 4);
            Assert.True(File.Exists(device));
        }
        Directory.Delete(folder, recursive: true);
    }

    static async Task Update(Speaker speaker, bool isPaused, int seconds)
    {
        // Ten calls a second take the place of the game's frames, so four seconds make 40 calls.
        for (int frame = 0; frame < seconds * 10; frame++)
        {
            speaker.Update(isPaused);
            await Task.Delay(100);
        }
    }
}
