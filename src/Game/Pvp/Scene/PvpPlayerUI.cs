namespace Tolvane.QV.Pvp;

/// <summary>The public profile of a player in the arena.</summary>
/// <param name="Id">The player's ID in the arena.</param>
/// <param name="Portrait">The ID of the hero whose portrait represents the player.</param>
/// <param name="Country">The code of the country whose flag is shown, or an empty string.</param>
/// <param name="League">The number of the league.</param>
public sealed record PvpProfile(int Id, string Name, string Portrait, string Country, int League)
{
    /// <summary>Returns the profile of the local player, with the player's current name and main hero.</summary>
    public static PvpProfile Create(PvpUserModel localUser) =>
        new(
            localUser.id,
            PlayerManager.GetInstance().playerSaveLoginDBModel.userName ?? localUser.name,
            Numbers.Format(Player.mainHero),
            localUser.locale,
            localUser.league
        );

    public static PvpProfile Create(PvpOpponentDataModel rival) =>
        new(rival.id, rival.name, rival.avatar, rival.locale, rival.rank);

    public PvpLeague LeagueInfo => PvpLeagueManager.getLeagueById(League);

    public Widget CreatePortrait(float side) => PlayerPortrait.CreatePicture(Portrait, side);

    public Widget CreateFlag(float width) => PlayerPortrait.CreateFlag(Country, width);
}

/// <summary>
/// A panel with a player's portrait, name, flag and league. During a fight, it shows the team's hit points instead of
/// the league.
/// </summary>
public sealed class PvpPlayerUI : Widget
{
    const float PortraitSize = 132;

    readonly Widget portrait = new() { Width = PortraitSize, Height = PortraitSize };
    readonly Widget flag = new();
    readonly Label lblName = new("", Style.Large)
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
    };
    readonly Label lblRank = new("", Style.Soft)
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
    };
    readonly Image imgRank = new(size: 124) { BlocksTouches = false, Height = null };
    readonly Row league;
    readonly Row profile;
    readonly LoadingDots waiting = new();
    readonly ProgressBar slBlood;
    IReadOnlyList<HeroPvpInGameControl> team = [];

    public PvpPlayerUI(Color teamColor)
    {
        Height = 188;
        slBlood = new(1)
        {
            Color = teamColor,
            Icon = "noto:red-heart",
            Active = false,
            Height = 42,
            Margin = new(24, 0, 0, 0),
        };
        league = new()
        {
            Gap = 10,
            MainAlign = 0,
            Children = [flag, lblRank],
        };
        var facts = new Column
        {
            Gap = 16,
            CrossAlign = null,
            Grow = 1,
            Children = [lblName, league, slBlood],
        };
        profile = new()
        {
            Gap = 14,
            Active = false,
            Children = [portrait, facts, imgRank],
        };
        Add(new Panel { Padding = new(24, 14, 20, 26), Children = [waiting, profile] });
    }

    /// <summary>Shows a player's profile.</summary>
    public void Show(PvpProfile player)
    {
        profile.Active = true;
        waiting.Active = false;
        portrait.DestroyChildrenNow();
        portrait.Add(player.CreatePortrait(PortraitSize));
        flag.DestroyChildrenNow();
        flag.Active = flag.Add(player.CreateFlag(50)).Active;
        lblName.Text = player.Name;
        lblRank.Text = player.LeagueInfo.name;
        lblRank.Color = player.LeagueInfo.rankColor;
        imgRank.Icon = player.LeagueInfo.image;
    }

    /// <summary>
    /// Shows a bar with the total hit points of <paramref name="fighters"/> instead of the player's league. Call
    /// <see cref="UpdateHitPoints"/> when they have changed.
    /// </summary>
    public void ShowTeamHitPoints(IReadOnlyList<HeroPvpInGameControl> fighters)
    {
        league.Active = false;
        imgRank.Active = false;
        slBlood.Active = true;
        team = fighters;
        UpdateHitPoints();
    }

    /// <summary>
    /// Updates the bar with the team's total hit points. Call it after the fighters have lost hit points.
    /// </summary>
    public void UpdateHitPoints()
    {
        var bloodLeft = team.Sum(static fighter => fighter.curBlood);
        slBlood.Value = (float)(bloodLeft / Math.Max(1, team.Sum(static fighter => fighter.startBlood)));
        slBlood.Label.Text = MPHelper.FormatGameMoney(Math.Ceiling(bloodLeft));
    }
}
