/*
 * Puts a name effect on the face of a choice cell and passes the cell's settings on to it.
 */
namespace Tavolix.Server;

/// <summary>One name effect to choose, tried on the player's name.</summary>
public sealed class NameCellUI : ChoiceCell
{
    public required UserNameEffect userNameEffect { get; init; }
    public int NameID => Id;

    public static NameCellUI Build(Node parent, float width, float height) => Build(parent, width, height, face =>
        new NameCellUI { userNameEffect = UserNameEffect.Build(face, width - 60, align: HorizontalAlign.Center) });

    public void SetUserNameEffect(int id, bool isUnlocked, string name, ParticleEffectType particleEffectType, VertexGradientType vertexGradientType)
    {
        StandFor(id, isUnlocked);
        userNameEffect.InitUserNameEffect(name, particleEffectType, vertexGradientType);
    }

    /// <summary>
    /// Call it before SetUserNameEffect: it redraws nothing, and the flag for changing only the
    /// name decides where that call places the particles.
    /// </summary>
    public void SetIsCurrentUser(bool isCurrentUser, bool isOnlyChangeName) => userNameEffect.SetIsCurrentUser(isCurrentUser, isOnlyChangeName);
}
