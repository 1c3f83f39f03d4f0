namespace Tolvane.QV.Data;

/// <summary>Tells lists that are shown again later that their content has changed; each clears its own flag.</summary>
public sealed class GameNotifiManager
{
    public bool changeItem, changeItemRecipe, changeHero, changeAllies;

    public static GameNotifiManager GetInstance() => Singletons.Get<GameNotifiManager>();
}
