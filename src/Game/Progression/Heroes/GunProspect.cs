namespace Tolvane.QV.Progression;

/// <summary>
/// What a gun is worth to a hero once it has the level of the best other one, and the scrap that takes. As it comes out of a
/// chest, no gun beats one that was raised.
/// </summary>
public sealed class GunProspect
{
    /// <summary>Less isn't worth beginning anew.</summary>
    const double Least = 1.2;

    readonly ItemModel gun;
    readonly ItemModel raised;
    readonly ItemModel other;
    double? times;

    GunProspect(CharacterModel hero, ItemModel gun, ItemModel other)
    {
        Hero = hero;
        this.gun = gun;
        this.other = other;
        raised = gun.Copy();
        for (; raised.level < other.level; raised.level++)
            Scrap += raised.NextPrice;
    }

    public CharacterModel Hero { get; }
    public int Level => raised.level;
    public double Scrap { get; }
    public bool IsPayable => Scrap <= Player.scrap;

    /// <summary>Of the step after that.</summary>
    public double NextPrice => raised.NextPrice;

    /// <summary>As strong as with the other one, or as he is where the gun has left that behind.</summary>
    public double Times =>
        times ??=
            (double)CombatPower.With(Hero, raised) / Math.Max(CombatPower.With(Hero, other), CombatPower.Of(Hero));
    bool IsWorthIt => Times >= Least;

    public override string ToString() =>
        Texts.Of("gun_prospect", Level, MPHelper.Short(Math.Round(Times, 1)), MPHelper.FormatGameMoney(Scrap));

    /// <summary>Nothing where it has that level or its stars end before, or isn't much better there.</summary>
    public static GunProspect? Of(CharacterModel hero, ItemModel gun) =>
        gun.itemType == ItemType.Weapon
        && HeroItems.Strongest(hero, ItemType.Weapon, except: gun) is { } other
        && CatchesUp(gun, other)
        && new GunProspect(hero, gun, other) is { IsWorthIt: true } prospect
            ? prospect
            : null;

    /// <summary>For who has it, or else for whom of those who fight it would help most.</summary>
    public static GunProspect? Of(ItemModel gun) =>
        Squad
            .Standing.Where(hero => HeroItems.Wearer(gun) is { } wearer ? hero == wearer : HeroItems.Fits(gun, hero))
            .Select(hero => Of(hero, gun))
            .OfType<GunProspect>()
            .MaxBy(static prospect => prospect.Times);

    static bool CatchesUp(ItemModel gun, ItemModel other) => gun.level < other.level && gun.Row.maxLevel >= other.level;

    /// <summary>The free gun that his scrap makes best, or else the better one of today.</summary>
    public static ItemModel? Next(CharacterModel hero, ItemModel? better)
    {
        var worn = HeroItems.Worn(hero, ItemType.Weapon);
        // He has begun such a gun, and the old one is ahead only until it has its levels.
        if (better is not null && worn is not null && Of(hero, worn) is { IsPayable: true })
            return null;
        if ((better ?? worn) is not { } strongest)
            return null;
        return HeroItems
                .Free(hero, ItemType.Weapon)
                .Where(gun => CatchesUp(gun, strongest))
                .Select(gun => new GunProspect(hero, gun, strongest))
                .Where(static one => one is { IsPayable: true, IsWorthIt: true })
                .MaxBy(static one => one.Times)
                ?.gun
            ?? better;
    }
}
