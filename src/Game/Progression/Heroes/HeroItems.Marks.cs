namespace Tolvane.QV.Progression;

/// <summary>The marks on what heroes wear. Whoever shows one asks here, so that they never contradict each other.</summary>
public static partial class HeroItems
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
        Next(hero, slot) is not null || Worn(hero, slot) is { } worn && MarkedToRaise.Contains(worn);

    public static bool IsMarked(CharacterModel hero) => Array.Exists(slots, slot => IsMarked(hero, slot));

    /// <summary>The free item that the player should hand him. For who fights that may be a gun that is better only once it is raised.</summary>
    public static ItemModel? Next(CharacterModel hero, ItemType slot)
    {
        ForgetOld();
        if (next.TryGetValue((hero, slot), out var known))
            return known;
        var better =
            Better(hero, slot) is { } best && CombatPower.With(hero, best) >= Noticed * CombatPower.Of(hero)
                ? best
                : null;
        return next[(hero, slot)] =
            slot == ItemType.Weapon && Squad.Standing.Contains(hero) ? GunProspect.Next(hero, better) : better;
    }

    /// <summary>Guns in the hands of those who fight that the player should raise: the next level is small change, or the gun was chosen for what it will be and hasn't caught up yet.</summary>
    public static IReadOnlyCollection<ItemModel> MarkedToRaise
    {
        get
        {
            ForgetOld();
            return toRaise ??= [
                .. Raisable
                    .Where(static one =>
                        PriceButton.IsSmallChange(one.Gun.NextPrice, Purse)
                        || GunProspect.Of(one.Hero, one.Gun) is { IsPayable: true }
                    )
                    .Select(static one => one.Gun),
            ];
        }
    }

    /// <summary>Those whose next level the player wouldn't even notice in his scrap.</summary>
    public static IEnumerable<ItemModel> CheapToRaise =>
        Raisable
            .Select(static one => one.Gun)
            .Where(static gun => PriceButton.IsSmallChange(gun.NextPrice, Player.scrap));
    static IEnumerable<(CharacterModel Hero, ItemModel Gun)> Raisable =>
        from hero in Squad.Standing
        let gun = Worn(hero, ItemType.Weapon)
        where gun is { IsTopLevel: false }
        select (hero, gun);

    /// <summary>The scrap by which a level's price is measured. The shop's welcome brings a beginner a better gun, so none calls for his first scrap before.</summary>
    static double Purse =>
        !StagePlace.IsEarly ? Player.scrap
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
                    Worn(hero, ItemType.Weapon),
                    Worn(hero, ItemType.Armor),
                    Worn(hero, ItemType.Artifact)
                )
            );
        foreach (var hero in Squad.Standing)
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
