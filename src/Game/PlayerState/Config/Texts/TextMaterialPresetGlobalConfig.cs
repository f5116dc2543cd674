/*
 * Maps each preset to an outline colour and width, and lets a component put that outline on its
 * label. Nothing changes until ChangeMaterial is called, so setting the component's fields alone
 * has no effect.
 */
using SkiaSharp;

namespace Tavolix.PlayerState;

public enum MaterialPreset { Default, NonOutline, BlackOutline, GreenOutline }

/// <summary>The edge of letters; its width is a share of the font size.</summary>
public sealed record TextMaterial(SKColor Outline, float OutlineWidth);

public sealed class TextMaterialPresetGlobalConfig : ConfigAsset<TextMaterialPresetGlobalConfig>
{
    /// <summary>
    /// Taken from a new TextStyle, so outlined presets follow that type's default width. It is
    /// static because the dictionary's initializer cannot read an instance field.
    /// </summary>
    static readonly float width = new TextStyle().OutlineWidth;

    public Dictionary<MaterialPreset, TextMaterial> MaterialPresets = new()
    {
        [MaterialPreset.Default] = new(new SKColor(0xFF5B2A14), width),
        [MaterialPreset.NonOutline] = new(SKColors.Empty, 0),
        [MaterialPreset.BlackOutline] = new(new SKColor(0xFF2B1A12), width),
        [MaterialPreset.GreenOutline] = new(new SKColor(0xFF23661A), width),
    };

    public bool TryGetMaterialPreset(MaterialPreset materialPreset, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out TextMaterial? material) =>
        MaterialPresets.TryGetValue(materialPreset, out material);
}

/// <summary>Gives a label the edge of a preset.</summary>
public sealed class TextTrySaveMaterialPreset : Component
{
    public Label? TextLabel;
    public MaterialPreset MaterialPreset;

    public void ChangeMaterial()
    {
        // Without a label or a matching preset the label's style stays untouched.
        if (TextLabel is null || !TextMaterialPresetGlobalConfig.Instance.TryGetMaterialPreset(MaterialPreset, out var material)) return;
        // Only the two outline values are replaced; the rest of the style carries over.
        TextLabel.Style = TextLabel.Style with { Outline = material.Outline, OutlineWidth = material.OutlineWidth };
    }
}
