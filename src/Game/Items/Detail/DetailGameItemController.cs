using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Items;

/// <summary>The popup with the details of a reward, a material or an offer. The player need not have it yet.</summary>
public sealed class DetailGameItemController : BasePopup
{
    const float CellSize = 240;
    const float FigureHeight = 380;
    const float ChestListHeight = 900;

    readonly PopupFrame frame;
    readonly Column about = new() { Gap = Style.DefaultGap, CrossAlign = null };
    readonly MoneyButton btnBuy = new(textKey: "buy")
    {
        Width = 440,
        Height = 150,
        Active = false,
    };

    public DetailGameItemController() =>
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children = [about, new Row { Children = [btnBuy] }],
            },
        };

    /// <summary>
    /// Registers this popup to open when the player clicks a reward on any screen. Call it once when the game starts.
    /// </summary>
    public static void Register() =>
        BonusItemUI.FindDetailAction = static reward =>
            HasDetails(reward) ? () => MainController.GetInstance().ShowPopupItemDetail(reward) : null;

    protected override Widget Build() => frame;

    static bool HasDetails(Reward reward) =>
        reward.Kind
            is Kind.ItemWeapon
                or Kind.ItemArmor
                or Kind.ItemArtifact
                or Kind.Material
                or Kind.MainHero
                or Kind.AllyHero
                or Kind.LootBox
                or Kind.Treasure
                or Kind.Recipe;

    public void ShowGameItemDetail(Reward reward)
    {
        if (reward.View is not { } view)
            return;
        frame.Ribbon.TitleLabel.Text = view.Name;
        foreach (
            var part in reward.Kind switch
            {
                Kind.MainHero when Game.GetMainHeroWithId(reward.Id) is { } hero => CreateHeroDetails(
                    hero,
                    reward.Rank,
                    reward.Count
                ),
                Kind.AllyHero when Game.GetAlliesHeroWithID(reward.Id) is { } ally => CreateHeroDetails(
                    ally,
                    reward.Rank
                ),
                Kind.LootBox
                or Kind.Treasure when LootBoxManager.GetInstance().GetTreaSureModelWithID(reward.Id) is { } box =>
                    CreateChestDetails(box),
                Kind.Recipe when CraftManager.GetInstance().GetCraftModelByID(reward.Id) is { } recipe =>
                    CreateRecipeDetails(recipe, view.Rarity),
                _ when Game.GetItemWithId(reward.Id) is { } item => CreateItemDetails(item, reward, view),
                _ => [new BonusItemUI(view, CellSize), new Label(view.GetDescription(), Style.Body)],
            }
        )
            about.Add(part);
    }

    /// <summary>
    /// Adds a button that closes the popup and calls <paramref name="onBuy"/>. The button shows
    /// <paramref name="price"/>, in coins if <paramref name="inCoins"/> is true, otherwise in gems.
    /// </summary>
    public void AddBuyButton(double price, bool inCoins, Action onBuy)
    {
        btnBuy.SetPrice(price, inCoins);
        btnBuy.Active = true;
        btnBuy.Clicked = () =>
        {
            Close();
            onBuy();
        };
    }

    static IEnumerable<Widget> CreateItemDetails(ItemModel design, Reward reward, RewardView view)
    {
        var item = design.Copy();
        item.level = reward.Level;
        item.evolutionLevel = reward.Rank;
        yield return new ItemCell(view.Icon, CellSize)
        {
            Rarity = view.Rarity,
            HasDiagonalIcon = view.IsGun,
            StarCount = view.Stars,
            Level = item.level > 1 ? item.level : 0,
            Amount = view.Amount,
        };
        yield return CreateRarityLabel(view.Rarity);
        yield return new Label(item.description, Style.Soft);
        if (item.itemType == ItemType.Material)
        {
            yield return new Label("craft_more_materials", Style.Body);
            // The button opens the map, so it must not appear during a battle.
            if (MainController.ShowMaterialStages is { } showStages && Scenes.CurrentName == GameDataManager.HomeScene)
                yield return new Row
                {
                    Children =
                    [
                        new Button("material_where", "noto:world-map")
                        {
                            Width = 440,
                            Clicked = () => showStages(item),
                        },
                    ],
                };
            yield break;
        }
        var detail = new GameItemDetail { IsNarrow = true };
        detail.SetItemDetail(item);
        yield return new GroupBox { Children = [detail] };
        yield return new Label(HeroEquipment.DescribeWearers(item), Style.Soft);
    }

    /// <summary>
    /// Creates the widgets that describe a recipe, with the item that it makes and the materials that it needs.
    /// </summary>
    static IEnumerable<Widget> CreateRecipeDetails(CraftModel recipe, Rarity rarity)
    {
        var product = new ItemCell(null, CellSize);
        ItemRecipeUI.ShowRecipe(product, recipe);
        yield return product;
        yield return CreateRarityLabel(rarity);
        if (Game.GetItemWithId(recipe.itemID) is { itemType: not ItemType.Material } item)
            yield return new Label(HeroEquipment.Summarize(item), Style.Soft);
        yield return new GroupBox
        {
            Children =
            [
                new Grid
                {
                    Columns = 4,
                    Gap = 26,
                    RowGap = 20,
                    Children = [.. recipe.listCraftItems.Select(MaterialRecipeItemUI.Create)],
                },
            ],
        };
        yield return new Label("reward_recipe_des", Style.Body);
    }

    /// <summary>
    /// Creates the widgets that describe a hero or an ally at level 1 with <paramref name="starCount"/> stars, and what
    /// the <paramref name="cardCount"/> hero cards are for.
    /// </summary>
    static IEnumerable<Widget> CreateHeroDetails(CharacterModel character, int starCount, int cardCount = 0)
    {
        var hero = character.Copy();
        hero.level = 1;
        hero.evolutionLevel = starCount;
        yield return new Widget
        {
            Height = FigureHeight,
            Children =
            [
                new FigureView(hero.spritePath!) { FigureHeight = FigureHeight * 0.95f, Anchor = new(0.5f, 1) },
            ],
        };
        yield return CreateRarityLabel((Rarity)hero.gameItemType);
        yield return new Label(hero.description, Style.Soft);
        if (cardCount > 1)
            yield return new Label(Texts.Localize("reward_hero_cards", Numbers.Format(cardCount)), Style.Body);
        var values = new HeroData();
        var stats = new HeroStats();
        values.SetHeroModel(hero);
        if (hero.isSupport)
            stats.ShowAlly(values, showsGains: false);
        else
            stats.Show(values, showsGains: false);
        yield return stats;
        yield return new Grid
        {
            Columns = Math.Min(3, hero.skillList.Count),
            Gap = 16,
            StretchesCells = true,
            Children = [.. hero.skillList.Take(3).Select(skill => CreateSkillCell(hero, skill))],
        };
    }

    static SkillCell CreateSkillCell(CharacterModel hero, SkillModel skill) =>
        new(SkillIcons.Get(hero, skill), 124)
        {
            Caption = skill.name,
            Components = [new Tooltip(() => (skill.name, SkillIcons.GetDescription(hero, skill)))],
        };

    static IEnumerable<Widget> CreateChestDetails(TreaSureModel box)
    {
        var content = new DetailCaseUI(columns: 4) { Height = ChestListHeight };
        content.SetCaseData(box);
        yield return new Label(box.description, Style.Soft);
        yield return content;
    }

    static Label CreateRarityLabel(Rarity rarity) =>
        new(rarity.ToString(), Style.OnPicture with { Color = Style.RarityColors[(int)rarity] });
}
