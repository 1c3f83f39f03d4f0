namespace Tolvane.QV.Progression;

/// <summary>
/// Does what the tutorials about guns and the squad teach if the player never completes them. Otherwise, new players
/// might never use their better gun and their second hero.
/// </summary>
public static class MissedTutorials
{
    const int GunTutorialDone = 5;
    const int SquadTutorialDone = 7;

    /// <summary>
    /// Adds the second hero and replaces the first gun, unless the player has already completed the tutorial about this.
    /// Call it before a later tutorial step replaces the current one.
    /// </summary>
    public static void Apply()
    {
        if (Player.Tutorial < SquadTutorialDone)
            Squad.AddSecondHero();
        if (Player.Tutorial < GunTutorialDone)
            HeroEquipment.ReplaceFirstGun();
    }
}
