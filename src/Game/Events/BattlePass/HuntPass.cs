/*
 * Shows level milestones as a column of rows, each with a common and a premium ticket. InitData of
 * the list turns the data around, fills the rows through its base, then compares each row's level
 * with the player's to set its medal, ticket picture and marker line, and sizes one background
 * behind the reached rows. A click on a premium ticket goes through the row to the action that the
 * list handed it. That action must be set before InitData, which passes on the one it holds at
 * that moment.
 */
namespace Tavolix.Events;

/// <summary>Milestones by level, the highest on top. Whoever shows the list fills it and decides what a claim does.</summary>
public sealed class MainContentHuntPass : MainContentBase<SlotHuntPass, HuntPassConfig>
{
    /// <summary>Lies behind the reached rows.</summary>
    public required Node rectBg { get; init; }
    public required Column layoutGroup { get; init; }
    public Action<SlotHuntPass>? actionClaimPremium { get; private set; }

    public static MainContentHuntPass Build(Place parent)
    {
        var rows = Kit.Column(parent, SlotHuntPass.Width + 40, 0);
        rows.Fits = true;
        rows.Padding = new(0, 20, 0, 0);
        // A child of the column, yet no row: IsIgnored keeps it out of the layout, so it neither
        // takes a place nor pushes the rows. Its height stays 0 until InitData sets it.
        var background = Kit.Body(rows, SlotHuntPass.Width + 40, 0, PassLook.Flat(0xFF1F6F93, 44)).Bottom(0);
        background.Add<LayoutItem>().IsIgnored = true;
        return rows.Node.Add(new MainContentHuntPass { slotTemplate = SlotHuntPass.Build, rectBg = background.Node, layoutGroup = rows });
    }

    /// <summary>Sets what a claim does, for the rows that are filled from now on.</summary>
    public void SetActionClaimPremium(Action<SlotHuntPass>? action) => actionClaimPremium = action;

    public override void InitData(IEnumerable<HuntPassConfig> data)
    {
        // Expects the data by rising level. Turned around, the reached rows form one block at the
        // bottom, which the marker line and the background rely on.
        base.InitData(data.Reverse());
        int reached = 0;
        foreach (var row in slotActive)
        {
            bool isReached = GameManager.Instance.Level >= row.slotData.level;
            row.SetActionClaimPremium(actionClaimPremium);
            row.SetActiveProgress(isReached);
            if (isReached) reached++;
            // Only the first reached row from the top gets the line. At level 12 with milestones
            // 5, 10, 15 and 20, the rows run 20, 15, 10, 5, and the line goes to 10.
            row.SetActiveLineLock(isReached && reached == 1);
        }
        // Two reached rows give 2 × 200, plus the top padding and one spacing. With none reached
        // the spacing term would turn negative, so the next line uses size 0 and hides the
        // background.
        float height = SlotHuntPass.Height * reached + layoutGroup.Padding.Top + layoutGroup.Spacing * (reached - 1);
        rectBg.Size(reached > 0 ? Node.Rect.Width : 0, reached > 0 ? height : 0).IsActive = reached > 0;
    }
}

/// <summary>One milestone, with a common and a premium reward. Whoever fills the list also shows the locks and ticks.</summary>
public sealed class SlotHuntPass : SlotBase<HuntPassConfig>
{
    /// <summary>
    /// The list uses both values to size its column and background, so rows and background change
    /// together.
    /// </summary>
    public const float Width = 840, Height = 200;

    /// <summary>
    /// Null until the list sets it; a click then does nothing.
    /// </summary>
    Action<SlotHuntPass>? actionClaimPremium;

    public required Button btnClaimPremium { get; init; }
    public required Label txtLevel { get; init; }
    public required Node objLockCommon { get; init; }
    public required Node objClaimedCommon { get; init; }
    public required Node objLockPremium { get; init; }
    public required Node objClaimedPremium { get; init; }
    public required Node objProgress { get; init; }
    /// <summary>Marks the highest reached row.</summary>
    public required Node objLineLock { get; init; }
    public required SlotReward slotRewardCommon { get; init; }
    public required SlotReward slotRewardPremium { get; init; }
    /// <summary>Reached, and not yet reached.</summary>
    public required Picture[] sprBg { get; init; }

    public static SlotHuntPass Build(Node list)
    {
        var row = Kit.Area(list, Width, Height);
        var common = Ticket("free").Left(0);
        var premium = Ticket("premium").Right(0);
        var commonReward = Kit.Reward(common, 150, onTile: false);
        var premiumReward = Kit.Reward(premium, 150, onTile: false);
        var medal = PassLook.Medal(row, Look.Off, 110);
        // Lies inside the grey medal and covers it once the level is reached. The level text is
        // created after it, so that the number stays on top.
        var progress = PassLook.Medal(medal, Look.Go, 110);
        return row.Add(new SlotHuntPass
        {
            imgIcon = common,
            sprBg = [Kit.Picture("pass/ticket-free"), Kit.Picture("pass/ticket-waiting")],
            btnChoose = common.Add<Button>(),
            btnClaimPremium = premium.Add<Button>(),
            txtLevel = Kit.Text(medal, "", Look.Number).Fill(new Edges(8, 0, 8, 8)),
            objProgress = progress.Node,
            objLineLock = Kit.Body(row, Width, 10, PassLook.Flat(0xFFFFD65A, 5)).Top(-15).Node,
            slotRewardCommon = commonReward,
            slotRewardPremium = premiumReward,
            objLockCommon = Corner(common, "lock"),
            objClaimedCommon = Corner(common, "tick"),
            objLockPremium = Corner(premium, "lock"),
            objClaimedPremium = Corner(premium, "tick"),
        });

        Image Ticket(string kind)
        {
            var ticket = Kit.Icon(row, $"pass/ticket-{kind}").Size(350, Height);
            // The tickets carry the buttons, so the picture has to catch the pointer.
            ticket.BlocksPointer = true;
            return ticket;
        }

        // Lock and tick of a ticket share this corner and start hidden. Whoever fills the list
        // should show one at a time.
        static Node Corner(Image ticket, string icon) => Kit.Icon(ticket, icon).TopRight(-10, -10).Hidden().Node;
    }

    public override void InitData(HuntPassConfig data)
    {
        base.InitData(data);
        txtLevel.Text = $"{data.level}";
        // Only the first reward of each kind is shown, so every milestone needs at least one
        // common and one premium reward.
        slotRewardCommon.InitData(data.commonReward[0]);
        slotRewardPremium.InitData(data.premiumReward[0]);
    }

    public void SetActionClaimPremium(Action<SlotHuntPass>? action) => actionClaimPremium = action;
    public void SetActiveLineLock(bool on) => objLineLock.IsActive = on;
    public void ClaimPremium() => actionClaimPremium?.Invoke(this);

    /// <summary>
    /// Call it after InitData, since it reads slotData. Only the common ticket changes its picture,
    /// because imgIcon is that ticket; the premium one looks the same in both states.
    /// </summary>
    public void SetActiveProgress(bool on)
    {
        Log.Info($"{slotData.level} {on}");
        objProgress.IsActive = on;
        imgIcon!.Picture = sprBg[on ? 0 : 1];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Subscribed once per row. ClaimPremium looks up the action at the click, so refilling a
        // reused row replaces the action without adding a second handler.
        btnClaimPremium.Clicked += ClaimPremium;
    }
}
