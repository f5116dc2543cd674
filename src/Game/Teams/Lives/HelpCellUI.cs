namespace Tavolix.Teams;

/// <summary>A life that waits to be claimed, with the name of its giver.</summary>
public sealed class HelpCellUI : EnteringRow<TeamHelpData>
{
    const float Width = 780, Height = 130, CollapseSeconds = 0.5f;
    const int Claim = 4461;

    public required Label txtUserName { get; init; }
    public required Node Face { get; init; }

    public static HelpCellUI Build(Node parent)
    {
        var row = Kit.Area(parent, Width, Height);
        var face = Kit.ListItem(row, Width, Height);
        Kit.Icon(face, "heart", 92).Left(22);
        return row.Add(new HelpCellUI
        {
            Face = face.Node,
            txtUserName = RowKit.PlayerLine(face, Look.Text, 390).Left(130),
            btnChoose = Kit.Button(face, Look.Go, Claim, width: 220, height: 92).Right(20, 3),
        });
    }

    public override void InitData(TeamHelpData data)
    {
        base.InitData(data);
        SetUserName(data.n);
    }

    public void SetUserName(string name) => txtUserName.Text = name;

    /// <summary>Has no effect: the row shows no time.</summary>
    public void SetTime(string time) { }

    /// <summary>Shrinks away, so that the rows below close up.</summary>
    public void Collapse(Action done)
    {
        btnChoose!.IsInteractable = false;
        Tween.Run(1f, 0f, CollapseSeconds, Shrink, Ease.InOutSine, owner: this, unscaled: true, onDone: Node.Destroy + done);

        void Shrink(float share)
        {
            Node.Rect.Height = Height * share;
            Face.LocalScale = new(share);
        }
    }
}
