using System.Reflection;
using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class AccidentalTapTests : TestHost
{
    /// <summary>The groups of samples to skip, because they take long to build and sell nothing.</summary>
    static readonly string[] skippedGroups = ["figures", "enemies", "bosses", "scenes", "effects", "widgets"];

    /// <summary>The folder for the saves of the samples.</summary>
    readonly string home;
    int openedCount;

    public AccidentalTapTests()
    {
        // Set it here, because the base class creates this folder only after the field initialisers have run. It also
        // deletes the folder after the test.
        home = Device.DataFolder;
        Ringwall.Register();
    }

    static IEnumerable<Sample> Samples =>
        Gallery.Load().Where(static sample => !skippedGroups.Contains(sample.Name.Split('/')[0]));

    void OpenSample(Sample sample) => sample.Open(Path.Combine(home, $"{openedCount++}"));

    /// <summary>
    /// Returns the usable buttons that fulfil a condition, except those of an open confirmation popup.
    /// </summary>
    static List<Button> FindButtons(Predicate<Button> condition) =>
        [
            .. Engine
                .FindAll<Button>()
                .Where(button =>
                    button.ActiveInHierarchy
                    && button.IsInteractable
                    && condition(button)
                    && Engine.Find<PopupConfirmController>()?.Node.FindAll<Button>().Contains(button) != true
                ),
        ];

    /// <summary>Waits for some seconds, and then clicks on a point of the window.</summary>
    static void ClickAfter(double seconds, Vector2 at)
    {
        Engine.Play(seconds);
        UpdateLayout();
        Input.Press(at);
        Input.Release(at);
    }

    [Fact]
    public void SingleTapNeverSpendsGems()
    {
        var taps = 0;
        var errors = new List<string>();
        foreach (var sample in Samples)
        {
            OpenSample(sample);
            foreach (
                var button in FindButtons(static button =>
                    button is PriceButton price && price.Prices.Any(static price => price.Icon == Icons.Gems)
                )
            )
            {
                Player.money = Player.diamond = 1_000_000;
                button.Click();
                Engine.Play(0.1);
                taps++;
                if (Player.diamond < 1_000_000)
                    errors.Add(sample.Name);
            }
        }
        Assert.Empty(errors);
        Assert.True(taps > 20);
    }

    /// <summary>
    /// Clicks on "Level up" until the maximum level is reached, and a few times more. The button that then appears there
    /// spends hero cards or opens another page.
    /// </summary>
    [Theory]
    [InlineData("progression/hero-detail")]
    [InlineData("progression/ally-detail")]
    [InlineData("items/armor")]
    public void ClicksAfterLastLevelHaveNoEffect(string sample)
    {
        OpenSample(Samples.First(one => one.Name == sample));
        Player.money = 1e9;
        Engine.Play(1);
        var page = PopupManager.Top;
        var button = FindButtons(static button => button.Text == "level_up").Last(Input.CanTap);
        var at = button.PointToScreen(button.Size / 2);
        void Click()
        {
            Input.Press(at);
            Input.Release(at);
            Engine.Play(0.15);
        }
        for (var level = 0; button.ActiveInHierarchy; level++)
        {
            Assert.True(level < 100);
            Click();
        }
        for (var i = 0; i < 6; i++)
            Click();
        Assert.Same(page, PopupManager.Top);
        // Half a second between two clicks is long enough.
        Engine.Play(0.35);
        Click();
        Assert.NotSame(page, PopupManager.Top);
    }

    /// <summary>
    /// Double-clicks on the button for several levels. When the coins are used up, "Level up" extends into its place.
    /// </summary>
    [Theory]
    [InlineData("progression/hero-detail", 50_000)]
    [InlineData("items/armor", 2500)]
    public void DoubleClickOnSeveralLevelsDoesNotAskForCoins(string sample, double coins)
    {
        OpenSample(Samples.First(one => one.Name == sample));
        Engine.Find<ChangeItemUI>()?.curItem!.level = 1;
        Player.money = coins;
        Engine.Play(1);
        UpdateLayout();
        var page = PopupManager.Top;
        var button = FindButtons(static button =>
                button is PriceButton { Text: not "level_up", Prices: [{ Icon: var icon }] } && icon == Icons.Coins
            )
            .Last();
        var at = button.PointToScreen(button.Size / 2);
        ClickAfter(0.5, at);
        Assert.True(Player.money < coins / 2);
        ClickAfter(0.15, at);
        Assert.Same(page, PopupManager.Top);
        ClickAfter(0.5, at);
        Assert.NotSame(page, PopupManager.Top);
    }

    /// <summary>
    /// Double-clicks on the button that closes the list of heroes before a battle. The buttons that start the battle or
    /// sweep the stage then appear in its place.
    /// </summary>
    [Theory, InlineData("boss/event-start"), InlineData("home/sweep")]
    public void DoubleClickAfterChoosingSquadStartsNothing(string sample)
    {
        OpenSample(Samples.First(one => one.Name == sample));
        Engine.Play(1);
        var page = PopupManager.Top;
        Engine.Find<SquadUI>()!.ShowListHero();
        Engine.Play(1);
        UpdateLayout();
        var done = FindButtons(static button => button.Text == "squad_done").Single();
        var at = done.PointToScreen(done.Size * new Vector2(0.9f, 0.5f));
        ClickAfter(0.5, at);
        Assert.False(done.ActiveInHierarchy);
        ClickAfter(0.2, at);
        Engine.Play(1);
        Assert.Same(page, PopupManager.Top);
        ClickAfter(0, at);
        Engine.Play(1);
        Assert.NotSame(page, PopupManager.Top);
    }

    /// <summary>Double-clicks on the button that opens the upgrades, which then slide under the pointer.</summary>
    [Fact]
    public void DoubleClickOnUpgradesBuysNothing()
    {
        OpenSample(Samples.First(static one => one.Name == "battle/late"));
        Player.money = 1e9;
        Engine.Play(1);
        UpdateLayout();
        var open = FindButtons(static button => button is IconButton { Picture.Icon.PictureKey: "game:upgrade" })
            .Single();
        var at = open.PointToScreen(open.Size / 2);
        ClickAfter(0, at);
        ClickAfter(0.2, at);
        Engine.Play(0.5);
        Assert.Equal(1e9, Player.money);
        ClickAfter(0, at);
        Assert.True(Player.money < 1e9);
    }

    /// <summary>
    /// Double-clicks on a stage in the list of a zone. The stage opens while the one above it closes, which moves its
    /// buttons under the pointer.
    /// </summary>
    [Fact]
    public void DoubleClickOnStageSweepsNothing()
    {
        OpenSample(Samples.First(static one => one.Name == "home/zones-sweep"));
        Engine.Play(1.5);
        UpdateLayout();
        var stage = Engine.FindAll<Label>().Single(static label => label.Text == "4-6");
        var at = stage.PointToScreen(stage.Size / 2);
        var page = PopupManager.Top;
        ClickAfter(0, at);
        ClickAfter(0.2, at);
        Engine.Play(0.5);
        Assert.Equal((page, 12), (PopupManager.Top, Player.raidTicket));
    }

    /// <summary>Double-clicks on an item in the item box. The box closes, with a skill or another item below it.</summary>
    [Theory, InlineData(3), InlineData(6)]
    public void DoubleClickInItemBoxUsesOneItem(int id)
    {
        OpenSample(Samples.First(static one => one.Name == "battle/late"));
        for (var other = 2; other <= 7; other++)
            SkillManager.instance.InCreaseItemSkill(other, 1);
        var hud = Engine.Find<BattleHud>()!;
        int CountUnused() =>
            hud.listItemObj.Items.Sum(static item => item.Stock)
            + Engine.FindAll<SkillInGameControl>().Count(static skill => !skill.isUsedSkill);
        Engine.Play(6);
        hud.ToggleItemBox();
        Engine.Play(1);
        UpdateLayout();
        var count = CountUnused();
        var cell = Engine
            .FindAll<BattleItemCell>()
            .Single(cell => cell is not BattleItemButton && cell.Item.skillID == id);
        var at = cell.PointToScreen(cell.Size / 2);
        ClickAfter(0, at);
        ClickAfter(0.2, at);
        Assert.Equal(count - 1, CountUnused());
        ClickAfter(0.4, at);
        Assert.Equal(count - 2, CountUnused());
    }

    /// <summary>Opens the page of a hero with the maximum level, and clicks on the button there half a second later.</summary>
    [Fact]
    public void NewPageReactsToFirstClick()
    {
        OpenSample(Samples.First(static one => one.Name == "progression/hero-detail"));
        Engine.Play(1);
        var hero = Engine.Find<HeroDetailUI>()!.curHero!;
        hero.level = HeroUpgrade.GetEvolution(hero).maxLevel;
        PopupManager.Top!.Close();
        Engine.Play(1);
        Input.Press(new(300, 300));
        PopupManager.Open<HeroDetailUI>().SetHeroData(hero);
        Input.Release(new(300, 300));
        Engine.Play(0.5);
        Input.Tap(FindButtons(static button => button.ReplacesOtherButton).Last());
        Engine.Play(0.1);
        Assert.IsNotType<HeroDetailUI>(PopupManager.Top);
    }

    /// <summary>
    /// Double-clicks slowly on the most expensive offer of coins. The button that confirms the purchase then appears in
    /// the same place.
    /// </summary>
    [Fact]
    public void SlowDoubleClickDoesNotConfirmPurchase()
    {
        OpenSample(Samples.First(static one => one.Name == "shop/more-coins"));
        Player.diamond = 5000;
        Engine.Play(1);
        UpdateLayout();
        var offer = FindButtons(static button =>
                button is PriceButton { Prices: [{ Icon: var icon }] } && icon == Icons.Gems
            )
            .Last();
        var at = offer.PointToScreen(offer.Size / 2);
        ClickAfter(1, at);
        ClickAfter(0.42, at);
        Assert.Equal((5000, true), (Player.diamond, PopupManager.Top is PopupConfirmController));
        ClickAfter(0.5, at);
        Assert.Equal(4000, Player.diamond);
    }

    static readonly PropertyInfo[] balanceProperties =
    [
        .. typeof(PlayerDataModel)
            .GetProperties()
            .Where(static one => one.PropertyType == typeof(int) || one.PropertyType == typeof(double)),
    ];

    /// <summary>All numbers in the player's data, and the total number of items.</summary>
    static double[] Balances =>
        [
            .. balanceProperties.Select(static one => Convert.ToDouble(one.GetValue(Player), null)),
            PlayerManager.GetInstance().GetListItemsDB().Values.Sum(static item => item.numb),
        ];

    /// <summary>
    /// Taps each price button and each "Claim" button twice in quick succession. The second tap must not answer a popup
    /// that has just opened, spend anything after the button has gone, or claim a reward again. It may buy again if the
    /// button remains.
    /// </summary>
    [Fact]
    public void SecondQuickTapHasNoUnintendedEffect()
    {
        const double secondsBetweenTaps = 0.15;
        var taps = 0;
        var errors = new List<string>();
        foreach (var sample in Samples)
        {
            var last = 0;
            for (var i = 0; i <= last; i++)
            {
                OpenSample(sample);
                var all = FindButtons(static button =>
                    button is PriceButton { Prices.Count: > 0 } || button.Text == "claim"
                );
                if ((last = all.Count - 1) < i)
                    break;
                Player.money = 1e9;
                Player.diamond = 1_000_000;
                Player.scrap = 1e9;
                var button = all[i];
                var top = PopupManager.Top;
                UpdateLayout();
                var at = button.PointToScreen(button.Size / 2);
                Tap(at);
                var balancesAfterFirstTap = Balances;
                var buttonRemains =
                    button.IfAlive() is { ActiveInHierarchy: true, IsInteractable: true } && PopupManager.Top == top;
                var hasOpenedPopup = PopupManager.Top is { } now && now != top;
                Tap(at);
                taps++;
                var changes = Balances.Zip(balancesAfterFirstTap, static (then, now) => then - now).ToList();
                if (
                    changes.Exists(one =>
                        hasOpenedPopup ? one != 0
                        : buttonRemains ? one > 0 && button is not PriceButton
                        : one < 0
                    )
                )
                    errors.Add($"{sample.Name}: {button.Text}");
            }
        }
        Assert.Empty(errors);
        Assert.True(taps > 100);

        static void Tap(Vector2 at)
        {
            UpdateLayout();
            Input.Press(at);
            Input.Release(at);
            Engine.Play(secondsBetweenTaps);
        }
    }
}
