namespace Tolvane.QV.Tests;

/// <summary>The base class of tests of heroes, allies and their upgrades.</summary>
public abstract class ProgressionHost : TestHost
{
    protected ProgressionHost() => Ringwall.Register();

    protected static void GiveHeroes(params int[] heroes)
    {
        foreach (var id in heroes)
            PlayerManager
                .GetInstance()
                .SaveMainHeroes(
                    new()
                    {
                        charID = id,
                        level = 1,
                        evolutionLevel = 1,
                        enlessLevel = 1,
                        skill1Level = 1,
                        skill2Level = 1,
                        skill3Level = 1,
                    }
                );
        PlayerManager.GetInstance().FlushRows();
        Owned.GetPlayerSaveData();
    }

    protected static CharacterModel GetHero(int id) => Owned.GetMainHeroWithId(id)!;

    protected static T ShowScreen<T>(Widget screen)
        where T : Component
    {
        Scenes.Current.Add(new Canvas { Children = [screen] });
        Engine.Play(0.1);
        return screen.GetRequired<T>();
    }

    /// <summary>Saves and restarts the game, so that all data is read from the database again.</summary>
    protected static void SaveAndRestart()
    {
        PlayerManager.GetInstance().FlushRows();
        RestartGame();
    }
}
