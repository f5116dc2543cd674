using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Tavolix.Stage;

namespace Tavolix.Teams;

/// <summary>A player at home on the given servers, whose level has just opened the teams.</summary>
sealed class TeamPlayer : IDisposable
{
    /// <param name="clock">The device's own; left out, it is that of the servers.</param>
    public TeamPlayer(LocalServers servers, string name, int coins = 0, DeviceClock? clock = null)
    {
        Run = new GameRun(new Options { Server = servers.Address, Clock = clock ?? servers.Clock }, () =>
        {
            UserProfileDataSave.Instance.Level.Value = TeamManager.requiredLevel;
            UserProfileDataSave.Instance.UserName.Value = name;
        }).Started();
        Run.Await(() => UserProfileManager.IsReady, "The player gets no id");
        GoHome();
        Purse.SetResourceValue(CurrencyType.Money, coins);
    }

    public GameRun Run { get; }
    public UserProfileDataSave Profile => In(() => UserProfileDataSave.Instance);
    public PlayerResourceManager Purse => In(() => PlayerResourceManager.Instance);
    public int Coins => (int)Purse.GetResourceValue(CurrencyType.Money).Value;
    public int Lives => (int)Purse.GetResourceValue(CurrencyType.Life).Value;

    public T In<T>(Func<T> read)
    {
        Run.World.Enter();
        return read();
    }

    public T Find<T>() where T : class => In(Run.World.Find<T>)!;

    /// <summary>Script lines, each followed by a moment for replies and motions.</summary>
    public TeamPlayer Play(string script)
    {
        Run.Play(script.Replace(";", "; wait 0.4;") + "; wait 0.4");
        return this;
    }

    public TeamPlayer TapMember(string name)
    {
        var row = Run.See().Buttons.Single(button => button.AnswersTo(nameof(TeamPlayerCell)) && button.Caption.Contains(name));
        return Play($"tap {row.At.X:0} {row.At.Y:0}");
    }

    /// <summary>Plays the lines while the server is away: nothing may be charged, and nothing stay covered.</summary>
    public TeamPlayer InVain(string script, string message)
    {
        int coins = Coins;
        Play($"offline; {script}; expect {message}; online");
        if (In(() => TextAlert.Ins.popupAlert) is not null) Play("tap OK");
        Assert.Equal(coins, Coins);
        Assert.Null(Find<BusyCover>());
        return this;
    }

    /// <summary>Plays the lines while the server takes requests and never answers.</summary>
    public TeamPlayer InSilence(string script)
    {
        var (patience, end) = (Run.Hand.Patience, new TaskCompletionSource());
        Run.Hand.Patience = TimeSpan.Zero;
        Over(new FaultyLine(async (_, _) =>
        {
            await end.Task.ConfigureAwait(false);
            throw new HttpRequestException("Reset");
        }), script);
        end.SetResult();
        Run.Hand.Patience = patience;
        return Play("wait 1");
    }

    /// <summary>Plays the lines while the server carries out these commands, parted by "|", but their replies never arrive.</summary>
    public TeamPlayer LosingReplyTo(string commands, string script) => Over(new FaultyLine(async (body, send) =>
    {
        var reply = await send();
        return Regex.IsMatch(body, $"\"cmd\":\"({commands})\"") ? throw new HttpRequestException("Reset") : reply;
    }), script);

    public TeamPlayer RefusingEverything(string script) =>
        Over(new FaultyLine((_, _) => Task.FromResult(new HttpResponseMessage { Content = new StringContent("""{"stt":11}""") })), script);

    /// <summary>Plays the lines while every list of rows begins with an empty one, and every wait lasts for ages.</summary>
    public TeamPlayer AmongNonsense(string script) => Over(new FaultyLine(async (_, send) =>
    {
        string reply = (await (await send()).Content.ReadAsStringAsync()).Replace("[{", "[null,{");
        return new() { Content = new StringContent(Regex.Replace(reply, """("(?:nA|tE|tN)":)[1-9]\d*""", "${1}9000000000000000000")) };
    }), script);

    TeamPlayer Over(FaultyLine line, string script)
    {
        var sound = In(() => Http.Shared);
        Http.Shared = new Http(line);
        Play(script);
        Http.Shared = sound;
        return this;
    }

    /// <summary>Closes the offers and news that open by themselves.</summary>
    public void GoHome()
    {
        for (int quiet = 0; quiet < 3; quiet++)
        {
            Run.Play("wait 1");
            if (In(() => GameWindows.Activities.IsShown<ActivityShowReward>()))
            {
                ClaimRewards();
                quiet = 0;
            }
            if (In(() => GameWindows.Modals.Current is null && HomePopupController.Instance.Top is null)) continue;
            HomePopupController.Instance.SequenceHidePopup();
            Run.Finish(GameWindows.Modals.PopAllAsync());
            quiet = 0;
        }
    }

    public TeamPlayer ClaimRewards() => Play("until ActivityShowReward; until button BtnClose; tap BtnClose; wait 2");

    /// <summary>Sends a command past the screens, and gives the status of its reply.</summary>
    public int ByHand(string command, object? values = null)
    {
        var request = JsonNode.Parse(ServerJson.Write(values ?? new { }))!;
        request["cmd"] = command;
        request["id"] = Profile.ServerId;
        string? reply = null;
        OrvexServerProjectApi.Ins.Send(request, text => reply = text);
        Run.Await(() => reply is not null, "No reply comes");
        var json = JsonNode.Parse(reply!)!;
        return (int)(json["d"]?["stt"] ?? json["stt"])!;
    }

    public TeamPlayer Found(string name)
    {
        Assert.Equal(0, ByHand("cc", new { uN = Profile.GetUserName(), n = name, a = 1, des = "Hello", lv = 20, sc = 20, s = 20 }));
        return this;
    }

    public TeamPlayer Join(long team)
    {
        Assert.Equal(0, ByHand("jc", new { n = Profile.GetUserName(), cId = team, sc = 20 }));
        return this;
    }

    public void Dispose() => Run.Dispose();

    /// <param name="pass">Gets a request's body, and the means to send it on.</param>
    sealed class FaultyLine(Func<string, Func<Task<HttpResponseMessage>>, Task<HttpResponseMessage>> pass)
        : DelegatingHandler(new SocketsHttpHandler { UseProxy = false })
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end) =>
            await pass(request.Content is null ? "" : await request.Content.ReadAsStringAsync(end), () => base.SendAsync(request, end));
    }
}
