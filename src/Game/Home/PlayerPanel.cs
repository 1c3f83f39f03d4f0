namespace Tolvane.QV.Home;

/// <summary>The top of the home screen, with the player's portrait, level and balances.</summary>
static class PlayerPanel
{
    /// <summary>The player's level. It is the number of stages won, but at least 1.</summary>
    public static int Level => Math.Max(1, Player.StagesWon);

    public static Widget Create()
    {
        var picture = HeroPortrait.Create(Game.GetMainHero(), 136);
        picture.Level = Level;
        picture.Clicked = static () => HomeGroupUI.Open(HomeSection.Profile, "home_me");
        picture.Attach(new Face(picture));
        return new()
        {
            Height = 160,
            Anchor = Vector2.Zero,
            Padding = new(20, 20, 0, 0),
            Children =
            [
                new Row
                {
                    Gap = 40,
                    MainAlign = 0,
                    CrossAlign = 0,
                    Children =
                    [
                        picture,
                        new Widget { Padding = new(0, 20, 0, 0), Children = [PlayerController.CreateCurrencyBar()] },
                    ],
                },
            ],
        };
    }

    /// <summary>Updates the portrait when the player selects another main hero.</summary>
    sealed class Face(ItemCell picture) : Component
    {
        protected override void OnCreate()
        {
            PlayerEvents.Instance.AlliesChanged += Reload;
            AddCleanup(() => PlayerEvents.Instance.AlliesChanged -= Reload);
        }

        void Reload()
        {
            var hero = HeroPortrait.Create(Game.GetMainHero(), 136);
            picture.Rarity = hero.Rarity;
            picture.Content = hero.Content;
        }
    }
}
