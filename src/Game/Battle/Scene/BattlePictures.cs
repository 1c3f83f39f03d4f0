namespace Tolvane.QV.Battle;

/// <summary>
/// The preloading of a battle's pictures, while the scene transition still covers the screen. Without it, fighters
/// would appear piece by piece, or the game would stutter.
/// </summary>
static class BattlePictures
{
    const float ShotScale = 0.5f;
    static readonly string[] effectPictures =
    [
        "effects/muzzle-plain",
        "effects/muzzle-fire",
        "effects/impact-plain",
        "effects/impact-fire",
        "effects/impact-critical",
        "effects/dust-puff",
        "effects/zombie-splat",
        "effects/level-up-rays",
        "shots/bullet",
        "noto:coin",
    ];

    /// <summary>The effects that consist of several drawings. They flicker if one of these isn't ready yet.</summary>
    static readonly string[] animatedEffects =
    [
        "effects/explosion",
        "effects/ice-burst",
        "effects/dust-puff",
        "effects/fire-patch",
        "effects/lightning",
    ];

    static readonly string[] popupPictures = ["ui/popup", "ui/ribbon", "ui/button-primary", "ui/button-secondary"];

    /// <summary>
    /// Loads the pictures of the given enemies and heroes, and those of common effects and popups. Loads only one
    /// character per frame, to avoid a noticeable pause.
    /// </summary>
    /// <param name="enemies">The IDs of the enemies.</param>
    public static IEnumerator<Wait> Preload(IEnumerable<int> enemies, IEnumerable<Loadout> team)
    {
        foreach (var (hero, _, _) in team)
        {
            if (GameAssetDataManager.GetInstance().heroSkillIConData.GetHeroIconSprite(hero.charID) is { } figureName)
                Figure.PreparePictures(figureName);
            yield return Wait.Frame;
        }
        Art.Prepare(effectPictures.Select(Art.Get), ShotScale);
        foreach (var effect in animatedEffects)
            Figure.PreparePictures(effect);
        foreach (var enemy in enemies.Distinct())
        {
            if (EnemyTemplates.FindFigureName(enemy) is { } figureName)
                Figure.PreparePictures(figureName, includeHitFlash: true);
            yield return Wait.Frame;
        }
        // The battle may end soon, so prepare the frame of the result popup, too.
        Art.Prepare(popupPictures.Select(Art.Get));
    }
}
