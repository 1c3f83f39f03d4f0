namespace Tolvane.QV.Progression;

public static class TotalDamage
{
    extension(PlayerModel player)
    {
        /// <summary>The damage that all owned main heroes deal in a second.</summary>
        public double GetTotalDPS() =>
            player.listMainCharacter.listCharacters.Sum(static record =>
            {
                var hero = new HeroData();
                hero.SetHeroModel(record);
                return hero.GetHeroDPS();
            });
    }
}
