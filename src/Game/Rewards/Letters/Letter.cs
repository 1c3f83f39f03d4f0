using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// A letter about rewards that the player received while away. It stays in the save until the player reads it.
/// </summary>
/// <param name="key">The key under which the letter is saved.</param>
/// <param name="icon">The icon on the home screen.</param>
/// <param name="defaultTitle">The localisation key of the default title.</param>
public sealed class Letter(string key, Icon icon, string defaultTitle)
{
    readonly Stored<string> gifts = Stored.ForPlayer(key, "");
    readonly Stored<string> title = Stored.ForPlayer(key + ".title", defaultTitle);

    /// <summary>A reward as it is saved in a letter.</summary>
    /// <param name="Shown">
    /// The amount as text, from the time at which the reward was given. Later, a new hero would look like cards.
    /// </param>
    sealed record SavedGift(Kind Kind, double Amount, int Id, int Rank, string Shown)
    {
        public Reward ToReward() => new(Kind, Amount, Id, Rank);

        public RewardView? CreateView() => ToReward().View is { } view ? view with { Amount = Shown } : null;

        /// <summary>
        /// Returns whether the reward is shown separately, instead of being added up with similar ones. True for
        /// heroes, allies and weapons.
        /// </summary>
        public bool IsShownSeparately() => Kind is Kind.MainHero or Kind.AllyHero or Kind.ItemWeapon;
    }

    bool IsUnread => gifts.Value.Length > 0;

    public void Register()
    {
        HomeEntries.Register(
            new(HomeSection.Letters, icon, defaultTitle, Open)
            {
                IsOffered = () => IsUnread,
                GetClaimableCount = static () => 1,
            }
        );
        HomePrompts.Register(HomePromptPriority.Letter, () => IsUnread, Open);
    }

    /// <summary>
    /// Adds rewards to the list that the letter shows. It doesn't give them: the player must already have received them.
    /// If <paramref name="titleKey" /> is null, the letter gets its default title.
    /// </summary>
    public void AddRewards(IEnumerable<RewardView> rewards, string? titleKey = null)
    {
        List<SavedGift> lines =
        [
            .. rewards
                .Select(static gift =>
                    gift.Reward is { } reward
                        ? new SavedGift(reward.Kind, reward.Amount, reward.Id, reward.Rank, gift.Amount)
                        : null
                )
                .OfType<SavedGift>(),
        ];
        if (lines.Count > 0)
        {
            gifts.Value = Json.SerializeCompact((List<SavedGift>)[.. SavedGifts, .. lines]);
            title.Value = titleKey ?? defaultTitle;
        }
    }

    List<SavedGift> SavedGifts
    {
        get
        {
            if (!IsUnread)
                return [];
            try
            {
                return (List<SavedGift>)Json.ReadLenient(typeof(List<SavedGift>), gifts.Value, "the letter");
            }
            catch (InvalidDataException e)
            {
                Log.Note($"Cannot show the rewards in a letter, but the player has received them: {e.Message}");
                return [];
            }
        }
    }

    void Open()
    {
        // Several days can add up to many similar prizes, so combine them. Show the best prizes last.
        var lines = SavedGifts.ToLookup(static line => line.IsShownSeparately());
        RewardView[] rewards =
        [
            .. Reward
                .Merge(lines[false].Select(static line => line.ToReward()))
                .Select(static reward => reward.View)
                .Concat(lines[true].Select(static line => line.CreateView()))
                .OfType<RewardView>(),
        ];
        gifts.Value = "";
        MainController.GetInstance().ShowPopupRewards(rewards, title.Value);
    }
}
