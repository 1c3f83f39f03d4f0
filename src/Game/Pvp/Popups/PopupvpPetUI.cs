namespace Tolvane.QV.Pvp;

/// <summary>The popup with the five pets. The player can adopt them for arena points.</summary>
public sealed class PopupvpPetUI : BasePopup
{
    static readonly int[] prices = [200, 250, 200, 300, 550];

    readonly CurrencyChip points = new(Icons.PvpPoints, onPlusClick: MainController.ShowPopupBuyPunch);
    readonly Column cells = new() { Gap = 14, CrossAlign = null };

    static PvpPetManager Pets => PvpPetManager.GetInstance();

    protected override Widget Build() =>
        new PopupFrame("pet_title", Close)
        {
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 20,
                        Children = [new Label("pet_hint", Style.Soft) { Grow = 1, Align = 0 }, points],
                    },
                    cells,
                    new Label("pet_from_league", Style.Soft),
                ],
            },
        };

    protected override void OnStart()
    {
        Pets.Changed += ReloadPet;
        PlayerEvents.Instance.MoneyChanged += Reload;
        AddCleanup(() =>
        {
            Pets.Changed -= ReloadPet;
            PlayerEvents.Instance.MoneyChanged -= Reload;
        });
        Reload();
    }

    void ReloadPet(PVPItemDBModel _pet) => Reload();

    void Reload()
    {
        points.AmountLabel.Text = MPHelper.FormatGameMoney(Player.pvpPoint);
        cells.DestroyChildrenNow();
        for (var id = 1; id <= prices.Length; id++)
            cells.Add(CreateCell(id, Pets.GetItemWithID(id)));
    }

    GroupBox CreateCell(int id, PVPItemDBModel? pet)
    {
        var picture = GameAssetDataManager.GetInstance().pvpBotSpriteAssetData.GetSprite(Numbers.Format(id))!;
        var row = new Row
        {
            Gap = 20,
            Children =
            [
                new ItemCell(picture, 132)
                {
                    Rarity = pet is null ? Rarity.Common : Rarity.Epic,
                    IsLocked = pet is null,
                    Level = pet?.level ?? 0,
                },
                new Column
                {
                    Gap = 4,
                    CrossAlign = 0,
                    Grow = 1,
                    Children =
                    [
                        new Label($"bot_name_{id}", Style.Large) { Align = 0, ShrinksToFit = true },
                        new Label($"bot_des_{id}", Style.Small)
                        {
                            Align = 0,
                            Values = [PvpPets.GetBonus(id, pet?.level ?? 1)],
                        },
                        // Armour points alone mean little to players, so show the team's average armour, too.
                        .. id == PvpPets.ArmourPetId
                            ?
                            [
                                new Label("pet_team_armor", Style.Soft)
                                {
                                    Align = 0,
                                    ShrinksToFit = true,
                                    Values = [PvpTeamManager.GetInstance().CreateTeam().Armour],
                                },
                            ]
                            : (Widget[])[],
                    ],
                },
            ],
        };
        if (pet is null)
            row.Add(
                new PriceButton("pet_adopt", new Price(Icons.PvpPoints, Numbers.Format(prices[id - 1])))
                {
                    Width = 210,
                    IsAffordable = Player.pvpPoint >= prices[id - 1],
                    Clicked = () => AskUnlock(id),
                }
            );
        return new()
        {
            Padding = new(18, 14, 18, 16),
            Tone = pet is null ? Tone.Plain : Tone.Own,
            Children = [row],
        };
    }

    void AskUnlock(int id)
    {
        var main = MainController.GetInstance();
        var price = prices[id - 1];
        if (Player.pvpPoint < price)
        {
            main.ShowAlert("", "alert_no_pvp_punch", Icons.PvpPoints);
            return;
        }
        main.ShowPopupConfirm(
            "pet_title",
            Texts.Localize(
                PvpPets.HasNoEffect(id) ? "pet_adopt_idle" : "pet_adopt_ask",
                price,
                Texts.Localize($"bot_name_{id}")
            ),
            "pet_adopt",
            () => UnlockPet(id, price),
            null,
            "cancel",
            icon: Icons.PvpPoints
        ).Prices = [new(Icons.PvpPoints, Numbers.Format(price))];
    }

    static void UnlockPet(int id, int price)
    {
        if (Player.pvpPoint < price || Pets.GetItemWithID(id) is not null)
            return;
        Player.DecreasePvpPoint(price, CurrencySpendSource.PVPUnlockItem);
        Pets.UnloclPetWithID(id);
        SoundManager.PlaySound(SoundManager.Cannon_1);
        MainController
            .GetInstance()
            .ShowAlertAutoHide("", Texts.Localize("pet_joined", Texts.Localize($"bot_name_{id}")));
    }
}
