/*
 * Holds three lists that describe the effects for a player's name, and looks entries up in them.
 * An effect carries its own picture but only enum values for particles and gradient, so a caller
 * takes those from the entry and resolves each through the other two lists. A lookup without a
 * match gives null.
 */
namespace Tavolix.PlayerState;

public enum ParticleEffectType { None, Star, LavaBubbles, WaterBubbles }

public enum VertexGradientType { None, YellowToRed }

/// <summary>The catalogue of effects for a player's name.</summary>
public sealed class EffectNameGlobalConfig : ConfigAsset<EffectNameGlobalConfig>
{
    public List<EffectNameDataDetail> effectNameDataDetails = [];
    public List<ParticleEffectDataDetail> particleEffectDataDetails = [];
    public List<VertexGradientDataDetail> vertexGradientDataDetails = [];

    public EffectNameDataDetail? GetEffectNameDataDetail(int id) => effectNameDataDetails.Find(effect => effect.Id == id);

    /// <summary>
    /// Null either when no entry has the id or when the entry has no picture; callers can't tell
    /// which.
    /// </summary>
    public Picture? GetEffectNameSprite(int id) => GetEffectNameDataDetail(id)?.sprite;

    /// <summary>The name of the template whose particles play around the name.</summary>
    public string? GetParticleEffectInstance(ParticleEffectType particleEffectType) =>
        particleEffectDataDetails.Find(effect => effect.particleEffectType == particleEffectType)?.particleSystem;

    public TextGradient? GetVertexGradient(VertexGradientType vertexGradientType) =>
        vertexGradientDataDetails.Find(gradient => gradient.vertexGradientType == vertexGradientType)?.gradient;

    /// <summary>
    /// Builds fresh save records in catalogue order, with the unlock rule copied in by CopyTo. Ids
    /// of 0 or below start unlocked: id 0 is open, id 1 is locked.
    /// </summary>
    public List<EffectNameDataSaveDetail> GetDefaultEffectNameDatas() =>
        [.. effectNameDataDetails.Select(effect => effect.CopyTo(new EffectNameDataSaveDetail { Id = effect.Id }, effect.Id <= 0))];
}

public sealed class EffectNameDataDetail : ProfileRule
{
    public int Id;
    public Picture? sprite;
    public ParticleEffectType particleEffectType;
    public VertexGradientType vertexGradientType;
}

public sealed class ParticleEffectDataDetail
{
    public ParticleEffectType particleEffectType;
    public string particleSystem = "";
}

public sealed class VertexGradientDataDetail
{
    public VertexGradientType vertexGradientType;
    public TextGradient? gradient;
}
