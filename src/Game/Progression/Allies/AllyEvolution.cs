using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Progression;

/// <summary>Gives an ally the next star. It takes one or two others of his kind, who then leave, and it may fail.</summary>
public static class AllyEvolution
{
    public const int MaxMaterials = 2;
    public const int VideoBonus = 10;
    const float FullChance = 100;

    /// <summary>Percent that a material brings, by the stars that it lacks of the new one.</summary>
    static readonly float[] rates = [100, 50, 20, 10, 4];

    /// <summary>What a video has added to the next attempt, whoever makes it.</summary>
    public static readonly Stored<int> NextAttemptBonus = Stored.Player("AllyEvolution.Bonus");

    /// <summary>Those whom the ally could take: of his kind, and not in the castle.</summary>
    public static IEnumerable<CharacterModel> GetMaterials(CharacterModel ally) =>
        Owned
            .listSupportCharacter.listCharacters.Where(other =>
                other.charID == ally.charID && other.index != ally.index && AllyLineUp.FindSlot(other) == 0
            )
            .OrderByDescending(static other => other.evolutionLevel);

    public static float GetMaterialChance(CharacterModel ally, CharacterModel material) =>
        rates.ElementAtOrDefault(Math.Max(0, ally.evolutionLevel + 1 - material.evolutionLevel));

    /// <summary>The chance of success in percent.</summary>
    public static float GetSuccessChance(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials) =>
        materials.Count == 0
            ? 0
            : Math.Min(
                FullChance,
                materials.Sum(material => GetMaterialChance(ally, material)) + NextAttemptBonus.Value
            );

    /// <summary>What is missing for an attempt.</summary>
    public static UpgradeRefusal CheckEvolve(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials) =>
        HeroUpgrade.FindNextEvolution(ally) is not { } next ? UpgradeRefusal.MaxLevel
        : GetSuccessChance(ally, materials) <= 0 ? UpgradeRefusal.Locked
        : Player.diamond < next.gemEvolution ? UpgradeRefusal.Gems
        : Player.money < next.goldEvolution ? UpgradeRefusal.Coins
        : UpgradeRefusal.None;

    /// <summary>One attempt. The price and the materials go in any case; a failure costs a star as well.</summary>
    /// <returns>Whether it succeeded.</returns>
    public static bool Evolve(CharacterModel ally, IReadOnlyCollection<CharacterModel> materials)
    {
        if (CheckEvolve(ally, materials) != UpgradeRefusal.None)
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

    /// <summary>What he wore comes back.</summary>
    static void RemoveAlly(CharacterModel ally)
    {
        if (Owned.listAllyHeroesDB.TryGetValue(ally.index, out var row))
            PlayerManager.GetInstance().RemoveAllyHeroes(row);
        Game.listNewAlliesID.Remove(ally.index);
    }
}
