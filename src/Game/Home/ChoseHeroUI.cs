namespace Tolvane.QV.Home;

/// <summary>The popup in which a new player chooses the first hero. Its button starts the first stage.</summary>
public sealed class ChoseHeroUI : BasePopup
{
    const int NoHero = -1;
    const int DefaultHero = 1;
    const float AutoSelectSeconds = 5;
    static readonly int[] offeredHeroes = [1, 2];

    /// <summary>Whether the player has chosen. If not, the title screen opens the popup again.</summary>
    public static readonly Stored<bool> HasChosen = Stored.ForPlayer("choose_hero", false);

    readonly Dictionary<int, FigureCard> cards = [];
    readonly Dictionary<int, FigureView> figures = [];
    readonly PrimaryButton btnGo = new("home_go_fight")
    {
        Width = 384,
        IsInteractable = false,
        ClickCue = "creation",
    };
    int curHero = NoHero;

    public ChoseHeroUI()
    {
        btnGo.Clicked = GoAction;
        foreach (var hero in offeredHeroes.Select(Game.GetMainHeroWithId).OfType<CharacterModel>())
            cards[hero.charID] = CreateCard(hero);
    }

    protected override Widget Build() =>
        new PopupFrame("home_first_hero")
        {
            Margin = new(0, 110, 0, 0),
            Body = new Column
            {
                Gap = 24,
                Children =
                [
                    new Row { Gap = 24, Children = [.. cards.Values] },
                    new Label("home_other_hero", Style.Soft),
                ],
            },
            Buttons = [btnGo],
        };

    FigureCard CreateCard(CharacterModel hero)
    {
        var figure = figures[hero.charID] = new(hero.spritePath!, 1.6f);
        var skill = hero.skillList[0];
        var card = new FigureCard(figure, hero.name)
        {
            Rarity = (Rarity)hero.gameItemType,
            Clicked = () => SelectHero(hero.charID),
        };
        card.Body.Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    new SkillCell(Icon.OnPlate(skill.spritePath!, Palette.Red), 88),
                    new Column
                    {
                        CrossAlign = 0,
                        Width = 210,
                        Children =
                        [
                            new Label(skill.name, Style.Value with { Size = 36 }) { ShrinksToFit = true },
                            new Label($"hero_{hero.charID}_short", Style.Tiny) { ShrinksToFit = true },
                        ],
                    },
                ],
            }
        );
        return card;
    }

    protected override void OnStart() => Run(AutoSelectHero());

    IEnumerator<Wait> AutoSelectHero()
    {
        yield return Wait.RealSeconds(AutoSelectSeconds);
        if (curHero == NoHero)
            SelectHero(DefaultHero);
    }

    public void SelectHero(int heroId)
    {
        if (heroId == curHero)
            return;
        curHero = heroId;
        foreach (var (id, card) in cards)
            card.IsSelected = id == heroId;
        figures[heroId].Figure.Replay("victory", false);
        figures[heroId].Figure.Queue("idle", true);
        btnGo.IsInteractable = true;
    }

    public void GoAction()
    {
        btnGo.IsInteractable = false;
        ReplaceFirstHero(curHero);
        HasChosen.Value = true;
        if (GameStageManager.GetInstance().GetGameStage(1, 1) == null)
            GameStageManager.GetInstance().UnlockStage(1, 1);
        BattleMode.Start(new CampaignMode(new StageId(1, 1)), skipPayment: true);
    }

    /// <summary>
    /// Makes a hero the player's main hero. The new hero replaces the one that the player had from the start, and takes
    /// over its weapon. If that hero is missing because the save was damaged, the new one gets a new weapon.
    /// </summary>
    static void ReplaceFirstHero(int heroId)
    {
        Player.mainHero = heroId;
        var starter = Owned.listMainHeroesDB.Values.FirstOrDefault();
        if (starter?.charID == heroId)
            return;
        if (starter is not null)
            PlayerManager.GetInstance().RemoveMainHero(starter);
        GameItemManager.GetInstance().UnlockMainHero(heroId, 1, starter?.itemWeapon ?? 0);
        Squad.SetHero(0, heroId);
    }
}
