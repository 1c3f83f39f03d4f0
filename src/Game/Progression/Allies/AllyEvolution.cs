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
    /// Returns the allies that can be used up to evolve this one. They are of the same kind and not in the castle.
    /// </summary>
    public static IEnumerable<CharacterModel> GetMaterials(CharacterModel ally) =>
        Owned
            .listSupportCharacter.listCharacters.Where(material =>
                material.charID == ally.charID && material.index != ally.index && AllyLineUp.FindSlot(material) == 0
            )
            .OrderByDescending(static material => material.evolutionLevel);

    /// <summary>Returns the chance of success that one material adds, in percent.</summary>
    public static float GetMaterialChance(CharacterModel ally, CharacterModel material) =>
        chancesByMissingStars.ElementAtOrDefault(Math.Max(0, ally.evolutionLevel + 1 - material.evolutionLevel));

    /// <summary>Returns the chance of success in percent, or 0 without materials.</summary>
    public static float GetSuccessChance(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials) =>
        materials.Count == 0
            ? 0
            : Math.Min(
                FullChance,
                materials.Sum(material => GetMaterialChance(ally, material)) + NextAttemptBonus.Value
            );

    /// <summary>
    /// Returns why the ally can't evolve with these materials, or <see cref="UpgradeRefusal.None"/> if it can.
    /// </summary>
    public static UpgradeRefusal GetEvolveRefusal(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials) =>
        HeroUpgrade.FindNextEvolution(ally) is not { } next ? UpgradeRefusal.MaxLevel
        : GetSuccessChance(ally, materials) <= 0 ? UpgradeRefusal.Locked
        : Player.diamond < next.gemEvolution ? UpgradeRefusal.Gems
        : Player.money < next.goldEvolution ? UpgradeRefusal.Coins
        : UpgradeRefusal.None;

    /// <summary>
    /// Tries to add a star to the ally. The price and the materials are lost in any case. A failure also costs a star,
    /// but never the ally's last one.
    /// </summary>
    /// <returns>Whether the ally got the star.</returns>
    public static bool Evolve(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials)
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
        HeroUpgrade.Save(ally);
        if (success)
            PlayerManager.GetInstance().SaveCurrentEvovleQuest(DevEvolveQuestTarget.Allies, 1);
        PlayerEvents.Instance.RaiseQuestProgressed(QuestType.Developement);
        PlayerEvents.Instance.RaiseMoneyChanged();
        PlayerEvents.Instance.RaiseAlliesChanged();
        return success;
    }

    /// <summary>Removes an ally from the player's allies. Its items become free.</summary>
    static void RemoveAlly(CharacterModel ally)
    {
        if (Owned.listAllyHeroesDB.TryGetValue(ally.index, out var row))
            PlayerManager.GetInstance().RemoveAllyHeroes(row);
        Game.listNewAlliesID.Remove(ally.index);
    }
}
