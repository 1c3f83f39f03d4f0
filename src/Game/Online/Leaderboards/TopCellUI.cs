namespace Tolvane.QV.Online;

/// <summary>A row of a leaderboard, which shows one player.</summary>
public sealed class TopCellUI : Cell<TopUserModel>
{
    const float PortraitSize = 100;
    static readonly Icon[] medals = ["noto:1st-place-medal", "noto:2nd-place-medal", "noto:3rd-place-medal"];

    readonly GroupBox panel = new() { Padding = new(16, 10, 24, 10) };
    readonly Image medal = new(size: 84) { Anchor = new(0.5f, 0.5f) };
    readonly Label lblRank = new("", Style.Large)
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Anchor = new(0.5f, 0.5f),
        Width = 100,
    };
    readonly Label lblUserName = new("", Style.Body)
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
    };
    readonly Label lblRankValue = new("", Style.Large) { IsLiteral = true };
    readonly Widget imgAvatar = new() { Width = PortraitSize, Height = PortraitSize };
    readonly Widget country = new();
    readonly bool isOwn;

    readonly Image imgBoard = new(size: 48);
    readonly Func<Icon> getIcon;

    /// <summary>Creates an empty row.</summary>
    /// <param name="getIcon">
    /// Returns the icon of the current leaderboard. It can change, because the rows are reused for all leaderboards.
    /// </param>
    /// <param name="isOwn">Whether the row shows the player's own rank.</param>
    public TopCellUI(Func<Icon> getIcon, bool isOwn = false)
    {
        this.getIcon = getIcon;
        this.isOwn = isOwn;
        panel.Add(
            new Row
            {
                Gap = 20,
                Children =
                [
                    new Widget
                    {
                        Width = 104,
                        Height = 90,
                        Children = [medal, lblRank],
                    },
                    imgAvatar,
                    new Column
                    {
                        Gap = 6,
                        CrossAlign = 0,
                        Grow = 1,
                        Children = [lblUserName, country],
                    },
                    imgBoard,
                    lblRankValue,
                ],
            }
        );
        Add(panel);
    }

    /// <summary>
    /// Creates the leaderboard row with the player's own score and rank. <paramref name="rank"/> is 0 if the player has
    /// no rank. If the player isn't signed in, the row has a button that calls <paramref name="onSignIn"/>.
    /// </summary>
    /// <param name="onSignIn">Called when the player presses the button. Null for no button.</param>
    public static Widget CreateOwnRow(Icon icon, double score, long rank, Action? onSignIn)
    {
        var login = PlayerManager.GetInstance().playerSaveLoginDBModel;
        var cell = new TopCellUI(() => icon, isOwn: true);
        cell.Show(
            new()
            {
                rank = rank,
                point = (long)score,
                fbToken = Numbers.Format(Player.mainHero),
                userName = string.IsNullOrEmpty(login.userName) ? Texts.Localize("rank_you") : login.userName,
            }
        );
        return SaveGameTolvaneManager.IsLoggedIn || onSignIn is null
            ? cell
            : new Row
            {
                Gap = 16,
                Children =
                [
                    new Widget { Grow = 1, Children = [cell] },
                    new Button("card_sign_in")
                    {
                        Width = 240,
                        Height = 104,
                        Clicked = onSignIn,
                    },
                ],
            };
    }

    public override void Show(TopUserModel user)
    {
        panel.Tone =
            isOwn ? Tone.Own
            : user.rank % 2 == 0 ? Tone.Done
            : Tone.Plain;
        imgBoard.Icon = getIcon();
        var winner = user.rank is >= 1 and <= 3;
        medal.Active = winner;
        lblRank.Active = !winner;
        if (winner)
            medal.Icon = medals[user.rank - 1];
        lblRank.Text = user.rank > 0 ? MPHelper.FormatWhole(user.rank) : "-";
        lblUserName.Text = user.userName;
        lblRankValue.Text = MPHelper.FormatGameMoney(user.point);
        ReplaceContent(imgAvatar, PlayerPortrait.CreatePicture(user.fbToken, PortraitSize));
        ReplaceContent(country, PlayerPortrait.CreateFlag(user.country, 48));
        country.Active = user.country != "";
    }

    static void ReplaceContent(Widget container, Widget content)
    {
        container.DestroyChildrenNow();
        container.Add(content);
    }
}
