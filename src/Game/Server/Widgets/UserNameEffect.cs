using System.Numerics;
using R3;

namespace Tavolix.Server;

/// <summary>A player's name, drawn literally, in the colours and particles of their name effect. The player's own follows their changes.</summary>
public sealed class UserNameEffect : Component
{
    /// <summary>The particles are made for letters of this size.</summary>
    const float NormalSize = 46;
    /// <summary>An effect is as wide as this many letters at most.</summary>
    const int Widest = 10;
    /// <summary>Each second a particle starts for each letter, and at least this many.</summary>
    const int LowestRate = 3;

    TextStyle plain = null!;
    Particles? particles;

    public required Label txtName { get; init; }
    public required Node containerParticle { get; init; }
    public bool isCurrentUser { get; private set; }
    /// <summary>The player's own name then follows their renaming only, and keeps the effect that it was given.</summary>
    public bool isOnlyChangeName { get; private set; }

    static EffectNameGlobalConfig Catalogue => EffectNameGlobalConfig.Instance;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    /// <summary>One line; a name that is too long for it shrinks.</summary>
    /// <param name="plain">The letters of a name without colours of its own: brown, for cream, unless given.</param>
    public static UserNameEffect Build(Place parent, float width, float textSize = NormalSize, HorizontalAlign align = HorizontalAlign.Left,
        TextStyle? plain = null)
    {
        var area = Kit.Area(parent, width, textSize * 1.4f).Named("Name");
        var behind = Kit.Area(area, 0, 0);
        var label = Kit.Text(area, "", (plain ?? Look.Text) with { Size = textSize }).Literal().Align(align).Fill();
        label.Block.Wrap = false;
        label.Block.MinSize = textSize * 0.6f;
        return area.Add(new UserNameEffect { txtName = label, containerParticle = behind, plain = label.Style });
    }

    protected override void OnCreated()
    {
        Profile.UserName.ReactiveProperty.Subscribe(SetUserNameCurrentUser).RegisterTo(Life);
        Profile.EffectNameID.ReactiveProperty.Skip(1).Subscribe(SetIdCurrentUser).RegisterTo(Life);
    }

    // Hiding the name has cleared its particles.
    protected override void OnEnabled() => particles?.Play();

    /// <summary>Draws nothing, and stays as set: a row that is used again for somebody else has to clear it.</summary>
    public void SetIsCurrentUser(bool isCurrentUser, bool isOnlyChangeName)
    {
        this.isCurrentUser = isCurrentUser;
        this.isOnlyChangeName = isOnlyChangeName;
    }

    /// <summary>An effect that the catalogue does not know is none.</summary>
    public void InitUserNameEffect(string name, int effectId) => InitUserNameEffect(name, Catalogue.GetEffectNameDataDetail(effectId));

    public void InitUserNameEffect(string name, EffectNameDataDetail? effect) =>
        InitUserNameEffect(name, effect?.particleEffectType ?? default, effect?.vertexGradientType ?? default);

    public void InitUserNameEffect(string name, ParticleEffectType particleEffectType, VertexGradientType vertexGradientType)
    {
        txtName.Text = name.ReplaceLineEndings(" ");
        txtName.Style = vertexGradientType == VertexGradientType.None
            ? plain
            : Look.Number with { Size = plain.Size, Gradient = Catalogue.GetVertexGradient(vertexGradientType) };
        particles?.Node.DestroyNow();
        particles = Catalogue.GetParticleEffectInstance(particleEffectType) is { } template
            ? Template.Find(template).Create<Particles>(containerParticle)
            : null;
        if (particles is null) return;
        AdjustSizeParticle(name, particles);
        particles.Play();
    }

    public void SetUserNameCurrentUser(string name)
    {
        if (!isCurrentUser) return;
        if (!isOnlyChangeName) InitUserNameEffect(name, Profile.EffectNameID);
        else
        {
            txtName.Text = name;
            if (particles is not null) AdjustSizeParticle(name, particles);
        }
    }

    public void SetIdCurrentUser(int id)
    {
        if (isCurrentUser && !isOnlyChangeName) InitUserNameEffect(txtName.Text, id);
    }

    /// <summary>How wide the effect of a name is and where its middle lies, in letters, seen from the fifth letter.</summary>
    public static (int Width, int Shift) EmitterOf(int letters) =>
        letters switch { <= 2 => (letters, -5), <= 4 => (4, -3), <= 8 => (8, -1), _ => (Widest, 0) };

    public void AdjustSizeParticle(string name, Particles particleEffect)
    {
        var (letters, shift) = EmitterOf(name.Length);
        float room = Node.Rect.Width, width = Math.Min(txtName.PreferredWidth, room), scale = txtName.Style.Size / NormalSize;
        float letter = width / Math.Max(letters, 1);
        int side = txtName.Block.Horizontal switch { HorizontalAlign.Left => -1, HorizontalAlign.Right => 1, _ => 0 };
        float middle = side * (room - width) / 2;
        particleEffect.Node.At(isOnlyChangeName ? middle : middle - width / 2 + (Widest / 2 + shift) * letter, 0).LocalScale = new Vector3(scale);
        var style = particleEffect.Style;
        particleEffect.Style = style with { Area = style.Area with { X = width / scale }, Rate = Math.Max(letters, LowestRate) };
    }
}
