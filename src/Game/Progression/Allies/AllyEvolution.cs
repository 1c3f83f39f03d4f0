using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>
/// Gives allies their next star. Each attempt uses up one or two other allies of the same kind, and it may fail.
/// </summary>
public static class AllyEvolution
{
    public const int MaxMaterials = 2;
    public const int VideoBonus = 10;
    const float FullChance = 100;

    /// <summary>
    /// The chance in percent that a material adds, by the number of stars that it is short of the new star.
    /// </summary>
    static readonly float[] chancesByMissingStars = [100, 50, 20, 10, 4];

    /// <summary>The extra chance in percent that a video has added to the next attempt with any ally.</summary>
    public static readonly Stored<int> NextAttemptBonus = Stored.ForPlayer("AllyEvolution.Bonus");

    /// <summary>
    /// Returns the player's other allies of the same kind, which can be sacrificed to evolve the given ally. Allies in
    /// the castle are left out.
    /// </summary>
    public static IEnumerable<CharacterModel> GetMaterials(CharacterModel ally) =>
        Owned
            .listSupportCharacter.listCharacters.Where(material =>
                material.charID == ally.charID && material.index != ally.index && AllyLineUp.FindSlot(material) == 0
            )
            .OrderByDescending(static material => material.evolutionLevel);

    /// <summary>
    /// Returns how much sacrificing <paramref name="material"/> adds to the chance of evolving an ally, in percentage
    /// points.
    /// </summary>
    public static float GetAddedChance(CharacterModel ally, CharacterModel material) =>
        chancesByMissingStars.ElementAtOrDefault(Math.Max(0, ally.evolutionLevel + 1 - material.evolutionLevel));

    /// <summary>
    /// Returns the chance of evolving an ally by sacrificing the allies in <paramref name="materials"/>, in percent.
    /// If the list is empty, returns only the bonus for a video.
    /// </summary>
    public static float GetSuccessChance(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials) =>
        Math.Min(FullChance, materials.Sum(material => GetAddedChance(ally, material)) + NextAttemptBonus.Value);

    /// <summary>
    /// Returns the reason why the player can't evolve an ally by sacrificing the allies in
    /// <paramref name="materials"/>, or <see cref="UpgradeRefusal.None"/> if they can.
    /// </summary>
    public static UpgradeRefusal GetEvolveRefusal(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials) =>
        HeroUpgrade.FindNextEvolution(ally) is not { } next ? UpgradeRefusal.MaxLevel
        : materials.Count == 0 || GetSuccessChance(ally, materials) <= 0 ? UpgradeRefusal.Locked
        : Player.diamond < next.gemEvolution ? UpgradeRefusal.Gems
        : Player.money < next.goldEvolution ? UpgradeRefusal.Coins
        : UpgradeRefusal.None;

    /// <summary>
    /// Tries to add a star to an ally by sacrificing the allies in <paramref name="materials"/>. Returns false if the
    /// attempt fails. The price is still paid then, and the ally loses one of its stars, but never the last. If
    /// <see cref="GetEvolveRefusal"/> returns a reason, changes nothing and returns false.
    /// </summary>
    /// <returns>Whether the ally got the star.</returns>
    public static bool TryEvolve(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials)
    {
        if (GetEvolveRefusal(ally, materials) != UpgradeRefusal.None)
            return false;
        var next = HeroUpgrade.FindNextEvolution(ally)!;
        var chance = GetSuccessChance(ally, materials);
        Player.DecreaseMoney(next.goldEvolution, CurrencySpendSource.Other);
        Player.DecreaseDiamond(next.gemEvolution, CurrencySpendSource.Other);
        NextAttemptBonus.Value = 0;
        var success = GameRandom.Range(0f, FullChance) <= chance;
        ally.evolutionLevel = Math.Max(1, ally.evolutionLevel + (success ? 1 : -1));
        foreach (var material in materials)
            RemoveAlly(material);
        HeroUpgrade.SaveUpgrade(ally);
        if (success)
            PlayerManager.GetInstance().SaveCurrentEvovleQuest(DevEvolveQuestTarget.Allies, 1);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Developement);
        PlayerEvents.Instance.RaiseAlliesChanged();
        return success;
    }

    /// <summary>Deletes one of the player's allies from the save. The ally's items are unequipped and kept.</summary>
    static void RemoveAlly(CharacterModel ally)
    {
        if (Owned.listAllyHeroesDB.TryGetValue(ally.index, out var row))
            PlayerManager.GetInstance().RemoveAllyHeroes(row);
        Game.listNewAlliesID.Remove(ally.index);
    }
}
