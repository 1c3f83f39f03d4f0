using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>Tells the player of what he was given while he didn't look. It waits in the save until he reads it.</summary>
/// <param name="key">Names it in the save.</param>
public sealed class Letter(string key, Icon sign, string name)
{
    readonly Stored<string> gifts = Stored.Player(key, "");
    readonly Stored<string> title = Stored.Player(key + ".title", name);

    /// <param name="Shown">How much it was when it was given: a new hero would look like cards by now.</param>
    sealed record SavedGift(Kind Kind, double Amount, int Id, int Rank, string Shown)
    {
        public Reward Reward() => new(Kind, Amount, Id, Rank);

        public RewardView? View() => Reward().View is { } view ? view with { Amount = Shown } : null;

        /// <summary>A face or a gun, which gets the light for itself.</summary>
        public bool IsSingle() => Kind is Kind.MainHero or Kind.AllyHero or Kind.ItemWeapon;
    }

    bool IsUnread => gifts.Value.Length > 0;

    public void Register()
    {
        HomeEntries.Register(
            new(HomeSection.Letters, sign, name, Read) { IsPresent = () => IsUnread, Ready = static () => 1 }
        );
        HomePrompts.Register(HomePromptPriority.Letter, () => IsUnread, Read);
    }

    /// <param name="given">Is the player's already.</param>
    /// <param name="about">What stands over it, if not its name.</param>
    public void Add(IEnumerable<RewardView> given, string? about = null)
    {
        List<SavedGift> lines =
        [
            .. given
                .Select(static gift =>
                    gift.Reward is { } reward
                        ? new SavedGift(reward.Kind, reward.Amount, reward.Id, reward.Rank, gift.Amount)
                        : null
                )
                .OfType<SavedGift>(),
        ];
        if (lines.Count > 0)
        {
            gifts.Value = Json.WriteCompact((List<SavedGift>)[.. Lines, .. lines]);
            title.Value = about ?? name;
        }
    }

    List<SavedGift> Lines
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
                Log.Info($"What was given stays given, but can't be shown: {e.Message}");
                return [];
            }
        }
    }

    void Read()
    {
        // Days add up to many prizes of few kinds. The best come last.
        var lines = Lines.ToLookup(static line => line.IsSingle());
        RewardView[] shown =
        [
            .. Reward
                .Merge(lines[false].Select(static line => line.Reward()))
                .Select(static reward => reward.View)
                .Concat(lines[true].Select(static line => line.View()))
                .OfType<RewardView>(),
        ];
        gifts.Value = "";
        MainController.GetInstance().ShowPopupRewards(shown, title.Value);
    }
}
