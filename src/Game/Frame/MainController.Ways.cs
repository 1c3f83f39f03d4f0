namespace Tolvane.QV.Frame;

/// <param name="word">What to say with the price: a term with the place {0}.</param>
/// <param name="choice">Asked when the player presses and kept with the order: which city, which perk.</param>
public delegate Button PackButtonFactory(int pack, string word, Func<string>? choice = null);

/// <summary>
/// Ways to screens that others offer as well: the plus beside a balance, "get more", a picture that can be tapped. Whoever
/// has the screen sets its way where its subsystem registers. While there is none the way is null, and who would offer it
/// leaves the button out.
/// </summary>
public sealed partial class MainController
{
    /// <summary>To more gems.</summary>
    public static Action? ShowPopupMoney { get; set; }

    /// <summary>To coins for gems.</summary>
    public static Action? ShowPopupExchangeGem { get; set; }

    /// <summary>To tokens for gems.</summary>
    public static Action? ShowPopupExchangeToken { get; set; }

    /// <summary>To points for the arena.</summary>
    public static Action? ShowPopupBuyPunch { get; set; }

    /// <summary>How many stars of the campaign bring the next cards of this hero; none when all of them are taken.</summary>
    public static Func<CharacterModel, int?> GetStarsForCards { get; set; } = static _ => null;

    /// <summary>To cards of this hero for those of others.</summary>
    public static Action<CharacterModel>? ShowPopupExchangeHeroCard { get; set; }
    public static Action? ShowPopupProfile { get; set; }

    /// <summary>To where a part of the game is played; without one to the next battle.</summary>
    public static Action<Feature?> LeadTo { get; set; } = static _ => { };

    /// <summary>To the newest stage at whose end a boss waits.</summary>
    public static Action LeadToBoss { get; set; } = static () => { };

    /// <summary>To the player's things, where he sells them.</summary>
    public static Action ShowBag { get; set; } = static () => { };

    /// <summary>To more research points.</summary>
    public static Action? ShowPopupBuyResearch { get; set; }

    /// <summary>Makes the button that sells a pack for money.</summary>
    public static PackButtonFactory? CreatePackButton { get; set; }

    /// <summary>Brings back what was paid and never came.</summary>
    public static Action? RestorePurchases { get; set; }

    /// <summary>To a pack with a hero or an ally who has not joined yet; null while none is sold.</summary>
    public static Func<CharacterModel, Action?> GetRecruitAction { get; set; } = static _ => null;

    /// <summary>What he would bring along in that pack.</summary>
    public static Func<CharacterModel, ItemType, ItemModel?> FindPackItem { get; set; } = static (_, _) => null;

    /// <summary>To the allies that are sold.</summary>
    public static Action? ShowPopupAlliesPack { get; set; }

    /// <summary>To what a hero could carry instead of what he does.</summary>
    public static Action<ItemType, CharacterModel> ShowPopupChangeItem { get; set; } = static (_, _) => { };

    /// <summary>Celebrates perks that the player has just learned.</summary>
    public static Action<IReadOnlyList<ReSearchSkillModel>> ShowPopupClaimListPerk { get; set; } = static _ => { };

    /// <summary>To the last step before a battle, where the player chooses who goes.</summary>
    public static Action<ChosenBattle> ShowPopupRaidLevel { get; set; } = static _ => { };

    /// <summary>To a battle with a hero at his best.</summary>
    public static Action<CharacterModel>? StartHeroTrial { get; set; }

    /// <summary>To the player's options.</summary>
    public static Action? ShowPopupSettings { get; set; }

    /// <summary>To the stages where a material lies.</summary>
    public static Action<ItemModel>? ShowMaterialStages { get; set; }

    /// <summary>Gives the stamina that has come back; it is asked as often as one comes.</summary>
    public static Action RestoreStamina { get; set; } = static () => { };

    /// <summary>Whether a fight is on, which nothing should interrupt.</summary>
    public static Func<bool> IsFighting { get; set; } = static () => false;

    /// <summary>To more time at double speed.</summary>
    public static Action? ShowPopupIdleBundleAds { get; set; }
}
