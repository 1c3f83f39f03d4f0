namespace Tolvane.QV.Frame;

/// <summary>Creates a button that sells a pack for money.</summary>
/// <param name="textKey">The localisation key of the text, with the placeholder {0} for the price.</param>
/// <param name="getChoice">
/// Returns what the player has selected, such as a city or a perk. Called when the player presses the button, and
/// stored with the order.
/// </param>
public delegate Button PackButtonFactory(int packId, string textKey, Func<string>? getChoice = null);

// Actions that open screens of other subsystems, for example from the plus next to a balance. The subsystem with the
// screen sets the action when it registers. If an action is null, the screen doesn't exist, and buttons for it should
// be hidden.
public sealed partial class MainController
{
    /// <summary>A callback that opens the shop's offers for gems.</summary>
    public static Action? ShowPopupMoney { get; set; }

    /// <summary>A callback that opens the offers of coins for gems.</summary>
    public static Action? ShowPopupExchangeGem { get; set; }

    /// <summary>
    /// A callback that opens the offers of tokens for the endless mode, which cost gems. Null if there are none.
    /// </summary>
    public static Action? ShowPopupExchangeToken { get; set; }

    /// <summary>A callback that opens the offers for arena points.</summary>
    public static Action? ShowPopupBuyPunch { get; set; }

    /// <summary>
    /// A callback that returns the total number of campaign stars at which the player receives the next cards of the
    /// given hero, or null if there are no more.
    /// </summary>
    public static Func<CharacterModel, int?> GetStarsForNextCards { get; set; } = static _ => null;

    /// <summary>
    /// A callback that opens the popup in which the player exchanges cards of other heroes for cards of the given hero.
    /// Null if it isn't available.
    /// </summary>
    public static Action<CharacterModel>? ShowPopupExchangeHeroCard { get; set; }

    /// <summary>A callback that opens the player's profile.</summary>
    public static Action? ShowPopupProfile { get; set; }

    /// <summary>
    /// A callback that opens the page of the given feature, or the page of the next battle if the feature is null.
    /// </summary>
    public static Action<Feature?> OpenFeature { get; set; } = static _ => { };

    /// <summary>
    /// A callback that returns from a battle to the home screen and opens the page of the given hero there.
    /// </summary>
    public static Action<CharacterModel> ReturnToTrain { get; set; } = static _ => { };

    /// <summary>
    /// A callback that opens a campaign stage with a boss, or the next stage if the player hasn't reached a boss yet.
    /// </summary>
    public static Action OpenBossStage { get; set; } = static () => { };

    /// <summary>A callback that opens the workshop's page with the player's items, where they can be sold.</summary>
    public static Action ShowInventory { get; set; } = static () => { };

    /// <summary>A callback that opens the offers of research points. Null if there are none.</summary>
    public static Action? ShowPopupBuyResearch { get; set; }

    /// <summary>
    /// A callback that creates a button that sells a pack for real money. Null if packs aren't available.
    /// </summary>
    public static PackButtonFactory? CreatePackButton { get; set; }

    /// <summary>A callback that restores purchases that the player has paid for but not received.</summary>
    public static Action? RestorePurchases { get; set; }

    /// <summary>
    /// A callback that returns an action that opens the shop at the pack with the given hero or ally, or null if no
    /// such pack is on sale.
    /// </summary>
    public static Func<CharacterModel, Action?> GetRecruitAction { get; set; } = static _ => null;

    /// <summary>
    /// A callback that returns the item of the given type that comes with the given hero in a pack. It returns null if
    /// the player already has the hero, or if there is no such item.
    /// </summary>
    public static Func<CharacterModel, ItemType, ItemModel?> FindPackItem { get; set; } = static (_, _) => null;

    /// <summary>A callback that opens the offers of packs that contain allies. Null if there are none.</summary>
    public static Action? ShowPopupAlliesPack { get; set; }

    /// <summary>
    /// A callback that opens a list of the player's items of the given type, from which the player can equip the given
    /// hero.
    /// </summary>
    public static Action<ItemType, CharacterModel> ShowPopupChangeItem { get; set; } = static (_, _) => { };

    /// <summary>A callback that shows the perks that the player has just learned.</summary>
    public static Action<IReadOnlyList<ReSearchSkillModel>> ShowPopupClaimListPerk { get; set; } = static _ => { };

    /// <summary>A callback that opens the last page before a battle, where the player chooses the heroes.</summary>
    public static Action<ChosenBattle> ShowPopupRaidLevel { get; set; } = static _ => { };

    /// <summary>
    /// A callback that starts a battle in which the player can try out the given hero at full strength. Null if such
    /// battles aren't available.
    /// </summary>
    public static Action<CharacterModel>? StartHeroTrial { get; set; }

    /// <summary>A callback that opens the settings.</summary>
    public static Action? ShowPopupSettings { get; set; }

    /// <summary>
    /// A callback that opens the list of campaign stages on which the player can find the given material. Null if it
    /// isn't available.
    /// </summary>
    public static Action<ItemModel>? ShowMaterialStages { get; set; }

    /// <summary>
    /// A callback that adds the stamina that the player has regained since the last call. Called every
    /// <see cref="Stamina.SecondsPerPoint"/> seconds.
    /// </summary>
    public static Action RestoreStamina { get; set; } = static () => { };

    /// <summary>A callback that returns whether a battle is running, which popups shouldn't interrupt.</summary>
    public static Func<bool> IsFighting { get; set; } = static () => false;

    /// <summary>A callback that opens the offers for more time at double speed and with the auto-tapper.</summary>
    public static Action? ShowPopupIdleBundleAds { get; set; }
}
