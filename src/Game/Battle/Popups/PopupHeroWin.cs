namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of the popups after a won tutorial or trial battle. They show three stars and the cheering hero.
/// </summary>
public abstract class PopupHeroWin : BasePopup
{
    const int StarCount = 3;
    const float HeroHeight = 330;

    readonly WinStars stars = new();

    /// <summary>The hero in the first slot of the player's team, or null if the slot is empty.</summary>
    protected static CharacterModel? LeadHero => BattleMode.Current.GetSquad()[0]?.Hero;

    /// <summary>The label with the message below the picture of the hero.</summary>
    protected abstract Label Message { get; }
    protected abstract Parts<Node> Buttons { get; }

    protected override Widget Build()
    {
        var body = new Column { Gap = Style.DefaultGap, CrossAlign = null };
        if (LeadHero is { spritePath: { } figureName })
        {
            var hero = new FigureView(figureName)
            {
                FigureHeight = HeroHeight,
                Anchor = new(0.5f, 1),
                Margin = new(0, 0, 0, 24),
            };
            hero.Figure.Play("victory", true);
            body.Add(new GroupBox { Height = HeroHeight + 90, Children = [hero] });
        }
        body.Add(Message);
        return new()
        {
            Anchor = new(0.5f, 0.5f),
            Margin = new(0, 260, 0, 0),
            Children =
            [
                WinStars.CreateLightRays(),
                new PopupFrame("battle_won") { Body = body, Buttons = Buttons },
                stars,
            ],
        };
    }

    protected override void OnStart()
    {
        SoundManager.PlaySound(SoundManager.YouWin);
        Run(stars.ShowStars(StarCount));
    }
}
