using Tavolix.Stage;

namespace Tavolix.Backend;

/// <summary>Games on one server, whose players use the cloud's buttons.</summary>
static class CloudRun
{
    public static GameRun Launch(LocalServers servers, int? level = null, GameRun? deviceOf = null, bool developer = false)
    {
        var run = new GameRun(new Options { Server = servers.Address, Clock = servers.Clock, Level = level, Developer = developer }, () =>
        {
            if (deviceOf is not null) File.Copy(DeviceFile(deviceOf.Folder), DeviceFile(World.Current.DataFolder));
        }).Started();
        if (level is not null) DismissOffers(run);
        return run;

        static string DeviceFile(string folder) => Path.Combine(folder, DeviceIdentity.FileName);
    }

    public static void DismissOffers(GameRun run)
    {
        run.Play("wait 3");
        for (int i = 0; i < 5 && !GameManager.Instance.IsIdleAtHome; i++) run.Play("key Escape; wait 1");
    }

    /// <summary>Presses a button of the settings, which it opens if need be, and waits for these words.</summary>
    public static void Press(GameRun run, string button, string words)
    {
        run.Play("wait 5");   // until the last toast has gone
        if (HomeRun.Modal is not ModalSetting)
        {
            DismissOffers(run);
            run.Play("tap BtnSetting");
        }
        run.Play($"tap {button}; until {words}");
    }
}
