namespace Tolvane.QV.Data;

public enum FontMaterialType { Normal, Glow, Outline, Outline2, Shadow, Shadow2 }

public sealed class FontMaterialLanguage
{
    public string language = "";
    public List<FontMaterial> listFontMaterial = [];
}

public sealed class FontMaterial
{
    public string fontMaterial = "";
    public FontMaterialType fontMaterialType;
}

/// <summary>The look of texts by language.</summary>
public sealed class FontMaterialAssetData
{
    public List<FontMaterialLanguage> listAllLangFont = [];

    public string? GetFontMaterial(string language, FontMaterialType fontMaterialType) => listAllLangFont
        .Find(font => font.language.Equals(language, StringComparison.OrdinalIgnoreCase))?
        .listFontMaterial.Find(material => material.fontMaterialType == fontMaterialType)?.fontMaterial;
}
