namespace Tolvane.QV.Progression;

/// <summary>The marks on what heroes wear. Whoever shows one asks here, so that they never contradict each other.</summary>
public static partial class HeroEquipment
{
    /// <summary>The least that an exchange must bring to be worth a mark: two percent more power.</summary>
    const double Noticed = 1.02;

    /// <summary>In the first zones a level may cost ten times as much of the scrap as later, since nobody has much.</summary>
    const int EarlyPurse = 10;

    static readonly ItemType[] slots = [ItemType.Weapon, ItemType.Armor, ItemType.Artifact];
    static readonly Dictionary<(CharacterModel, ItemType), ItemModel?> next = [];
    static List<ItemModel>? toRaise;
    static int seen;

    /// <summary>Whether the hero's slot has a mark.</summary>
    public static bool IsMarked(CharacterModel hero, ItemType slot) =>
        SuggestItem(hero, slot) is not null || FindEquipped(hero, slot) is { } worn && MarkedForUpgrade.Contains(worn);

    public static bool IsMarked(CharacterModel hero) => Array.Exists(slots, slot => IsMarked(hero, slot));

    /// <summary>The free item that the player should hand him. For who fights that may be a gun that is better only once it is raised.</summary>
    public static ItemModel? SuggestItem(CharacterModel hero, ItemType slot)
    {
        ForgetOld();
        if (next.TryGetValue((hero, slot), out var known))
            return known;
        var better =
            FindStrongerItem(hero, slot) is { } best
            && CombatPower.CalculateWith(hero, best) >= Noticed * CombatPower.Calculate(hero)
                ? best
                : null;
        return next[(hero, slot)] =
            slot == ItemType.Weapon && Squad.Deployed.Contains(hero) ? GunPotential.SuggestGun(hero, better) : better;
    }

    /// <summary>Guns in the hands of those who fight that the player should raise: the next level is small change, or the gun was chosen for what it will be and hasn't caught up yet.</summary>
    public static IReadOnlyCollection<ItemModel> MarkedForUpgrade
    {
        get
        {
            ForgetOld();
            return toRaise ??= [
                .. Raisable
                    .Where(static one =>
                        PriceButton.IsSmallChange(one.Gun.NextLevelPrice, Purse)
                        || GunPotential.Find(one.Hero, one.Gun) is { IsAffordable: true }
                    )
                    .Select(static one => one.Gun),
            ];
        }
    }

    /// <summary>Those whose next level the player wouldn't even notice in his scrap.</summary>
    public static IEnumerable<ItemModel> CheapToUpgrade =>
        Raisable
            .Select(static one => one.Gun)
            .Where(static gun => PriceButton.IsSmallChange(gun.NextLevelPrice, Player.scrap));
    static IEnumerable<(CharacterModel Hero, ItemModel Gun)> Raisable =>
        from hero in Squad.Deployed
        let gun = FindEquipped(hero, ItemType.Weapon)
        where gun is { IsMaxLevel: false }
        select (hero, gun);

    /// <summary>The scrap by which a level's price is measured. The shop's welcome brings a beginner a better gun, so none calls for his first scrap before.</summary>
    static double Purse =>
        !StageId.IsEarlyGame ? Player.scrap
        : SeenFeatures.IsIntroduced(Feature.Shop) ? EarlyPurse * Player.scrap
        : 0;

    /// <summary>Marks are asked for each second, and each answer tries the whole bag: answers are kept until something changes on which they depend.</summary>
    static void ForgetOld()
    {
        var now = new HashCode();
        now.Add((Player.scrap, Purse));
        foreach (var item in Owned.listItemAllModel.listItemModel)
            now.Add((item, item.level, item.evolutionLevel, item.numb));
        foreach (var hero in Owned.listMainCharacter.listCharacters.Concat(Owned.listSupportCharacter.listCharacters))
            now.Add(
                (
                    hero,
                    hero.level,
                    hero.evolutionLevel,
                    FindEquipped(hero, ItemType.Weapon),
                    FindEquipped(hero, ItemType.Armor),
                    FindEquipped(hero, ItemType.Artifact)
                )
            );
        foreach (var hero in Squad.Deployed)
            now.Add(hero);
        foreach (var perk in ReSearchSkillManager.GetInstance().listReSearchSkillModel)
            now.Add((perk.skillID, perk.curLevel));
        if (now.ToHashCode() is var state && state == seen)
            return;
        seen = state;
        toRaise = null;
        next.Clear();
    }
}
