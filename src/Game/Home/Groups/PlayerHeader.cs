/*
 * Builds a row of portrait, name, level and star total inside a box, for the top of the profile
 * popup. The hero, level and stars are read once during the build, while the nested component
 * keeps the name current through the account event.
 */
namespace Tolvane.QV.Home;

/// <summary>Creates the header of the profile popup, with the portrait, the name and the level of the player.</summary>
static class PlayerHeader
{
    public static Widget Create()
    {
        var hero = Game.GetMainHero();
        var name = new Label("", Style.Large)
        {
            IsLiteral = true,
            ShrinksToFit = true,
            Align = 0,
        };
        // The label starts empty and gets its text from this component, which sits on the label it
        // updates.
        name.Add(new Name(name));
        var row = new Row
        {
            Gap = 28,
            Children =
            [
                HeroPortrait.Create(hero, 144),
                new Column
                {
                    CrossAlign = 0,
                    Gap = 4,
                    Grow = 1,
                    Children =
                    [
                        name,
                        new Row
                        {
                            Gap = 8,
                            Children =
                            [
                                new Label("Level", Style.Soft),
                                new Label(
                                    $"{PlayerPanel.Level}  <sprite=9> {GameStageManager.GetInstance().GetTotalStar()}",
                                    Style.Soft
                                ),
                            ],
                        },
                    ],
                },
            ],
        };
        // The handler is read once here: if it is null, the row ends without a button.
        if (MainController.ShowPopupProfile is { } profile)
            row.Add(new Button("profile") { Width = 196, Clicked = profile });
        return new GroupBox { Padding = new(24, 17), Children = [row] };
    }

    /// <summary>Updates the name when the player signs in or out.</summary>
    sealed class Name(Label label) : Component
    {
        protected override void OnCreate()
        {
            // The event reports only later changes, so the first name has to be set here.
            Reload();
            // The event source is shared and can outlive the popup; without the cleanup it would
            // keep calling Reload on a destroyed label.
            PlayerEvents.Instance.AccountChanged += Reload;
            AddCleanup(() => PlayerEvents.Instance.AccountChanged -= Reload);
        }

        void Reload() => label.Text = PlayerManager.GetInstance().DisplayName;
    }
}
