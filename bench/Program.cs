using SDL;
using Tavolix.Bench;
using Tavolix.Engine;

// Speed and memory, each figure beside its yardstick from the same run. The word "servers" asks for their figures alone.
if (args is [ServerLoad.Word])
{
    await LoadServers();
    return;
}
SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen");
SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
if (args is [Launch.Word])
{
    Launch.Run();
    return;
}

// The game's own notes would stand between the figures.
Log.Output = static (level, line) =>
{
    if (level == LogLevel.Error) Console.Error.WriteLine(line);
};

var scene = new FullScene(540, 960);
Console.WriteLine($"A full scene (300 sprites, 40 texts, 60 shapes) at 540x960, drawn by {scene.DrawnBy}");

var (bare, own) = Figures.Of(scene.DrawBare, scene.Tick) is [var first, var second] ? (first, second) : default;
Row("a frame, everything moving", own.Median, "ms", "the same picture by bare calls", bare.Median);
Row("99 of 100 frames within", own.Percentile99, "ms", "target", 16);
Row("allocated a frame, everything moving", own.BytesPerFrame / 1024.0, "KB", "target", 32);
scene.StandStill();
var still = Figures.Of(scene.Tick)[0];
Row("a frame in which nothing moves", still.Median, "ms", "", null);
Row("allocated a frame in which nothing moves", still.BytesPerFrame, "bytes", "target", 0);
scene.Dispose();

var list = LongList.Measure();
Row("longest frame of a list of 200, first time", list.First, "ms", "target", 33);
Row("the same, opened again", list.Later, "ms", "with all rows built", list.AllRows);

var board = new PlayedBoard(level: 15);
int collections = GC.CollectionCount(2);
var played = Figures.Of(board.Tick)[0];
Row("a frame of a played level", played.Median, "ms", "", null);
Row("99 of 100 frames within", played.Percentile99, "ms", "target", 16);
Row("allocated a frame of a played level", played.BytesPerFrame / 1024, "KB", "target", 32);
Row("full collections while playing", GC.CollectionCount(2) - collections, "", "target", 0);
board.Dispose();

foreach (var (width, height, target) in new[] { (540, 960, 8), (1080, 1920, 16) })
{
    using var home = new CrowdedHome(width, height);
    var (resting, swiped) = (Figures.Of(home.Rest)[0], Figures.Of(home.Swipe)[0]);
    Row($"the crowded home page at {width}x{height}", resting.Median, "ms", "", null);
    Row("99 of 100 frames within", resting.Percentile99, "ms", "target", target);
    Row("allocated a frame at rest", resting.BytesPerFrame, "bytes", "target", 0);
    Row("a frame of swiping through its pages", swiped.Median, "ms", "", null);
    Row("99 of 100 frames within", swiped.Percentile99, "ms", "target", 16);
}

var launch = Launch.Measure();
Row("from start to the first picture", launch.FirstPicture, "s", "", null);
Row("from start to a board that answers", launch.Ready, "s", "target", 2);
Row("memory then", launch.Memory, "MB", "target", 300);
await LoadServers();

static async Task LoadServers()
{
    Console.WriteLine($"The servers with 100,000 players and {ServerLoad.Clients} clients in the game's mix of commands");
    (double PerSecond, double Percentile99) few, many, health;
    using (var servers = new ServerLoad(players: 1000)) few = await servers.GameMix();
    using (var servers = new ServerLoad(players: 100_000)) (many, health) = (await servers.GameMix(), await servers.Health());
    Row("requests a second", many.PerSecond, "", "target", 2000);
    Row("", many.PerSecond, "", "with 1,000 players", few.PerSecond);
    Row("", many.PerSecond, "", "/health alone", health.PerSecond);
    Row("99 of 100 answered within", many.Percentile99, "ms", "target", 50);
    Row("", many.Percentile99, "ms", "with 1,000 players", few.Percentile99);
    Row("", many.Percentile99, "ms", "/health alone", health.Percentile99);
}

static void Row(string what, double value, string unit, string yardstick, double? against) =>
    Console.WriteLine($"{what,-42}{value,10:0.00} {unit,-6}{yardstick,32}{against,10:0.00}");
