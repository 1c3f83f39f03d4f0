namespace Tolvane.QV.Progression;

/// <summary>Adds a method to <see cref="PlayerModel"/> that calculates the damage of all heroes.</summary>
public static class TotalDamage
{
    extension(PlayerModel player)
    {
        /// <summary>Returns the damage per second of all main heroes that the player has.</summary>
        public double GetTotalDPS() =>
            player.listMainCharacter.listCharacters.Sum(static record =>
            {
                var hero = new HeroData();
                hero.SetHeroModel(record);
                return hero.GetHeroDPS();
            });
    }
}
