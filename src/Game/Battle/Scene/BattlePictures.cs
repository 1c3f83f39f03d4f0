namespace Tolvane.QV.Battle;

/// <summary>
/// Has everybody drawn who will come in a battle, while the cover is still closed: nobody shall appear piece by piece,
/// or hold the game up by being read from disk.
/// </summary>
static class BattlePictures
{
    const float ShotScale = 0.5f;
    static readonly string[] shots =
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

    static readonly string[] frames = ["ui/popup", "ui/ribbon", "ui/button-primary", "ui/button-secondary"];

    /// <summary>Reads one character a frame, since all of them together would be felt.</summary>
    public static IEnumerator<Wait> Preload(IEnumerable<int> enemies, IEnumerable<Loadout> team)
    {
        foreach (var (hero, _, _) in team)
        {
            if (GameAssetDataManager.GetInstance().heroSkillIConData.GetHeroIconSprite(hero.charID) is { } look)
                Figure.Prepare(look);
            yield return Wait.Frame;
        }
        Art.Prepare(shots.Select(Art.Get), ShotScale);
        foreach (var enemy in enemies.Distinct())
        {
            if (EnemyTemplates.FindFigureName(enemy) is { } look)
                Figure.Prepare(look, struck: true);
            yield return Wait.Frame;
        }
        // The end may come soon.
        Art.Prepare(frames.Select(Art.Get));
    }
}
