namespace Tolvane.QV.Items;

/// <summary>The popup that shows how an item is crafted. The player already has the item when it opens.</summary>
public sealed class PopupCraftReward : BasePopup
{
    const float FlightSeconds = 0.5f;
    const float HitSeconds = 0.5f;
    const float SwingSeconds = 0.12f;
    const float Finish = 0.4f;
    const float RestAngle = 15;
    const float HitAngle = -72;
    const int HitCount = 5;
    static readonly Color raw = "#3A3358";

    readonly RewardReveal stage;
    readonly Widget workshop = new();
    readonly Row materials = new()
    {
        Gap = 20,
        Anchor = new(0.5f, 0.5f),
        Position = RewardReveal.SpotlightPosition + new Vector2(0, 560),
    };
    readonly Image product = new(null, 340)
    {
        Height = 300,
        Anchor = new(0.5f, 0.5f),
        Position = RewardReveal.SpotlightPosition - new Vector2(0, 40),
        BlocksTouches = false,
        Tint = raw,
        CropsEmptyBorder = true,
    };
    readonly Image hammer = new("workshop/hammer", 300)
    {
        Anchor = new(0.5f, 0.5f),
        Position = RewardReveal.SpotlightPosition + new Vector2(240, -170),
        Pivot = new(0.5f, 0.95f),
        Rotation = RestAngle,
        BlocksTouches = false,
    };

    /// <summary>The sparks at the point where the hammer hits.</summary>
    readonly Burst sparks = new()
    {
        Width = 330,
        Height = 330,
        SparkSize = 0.14f,
        Anchor = new(0.5f, 0.5f),
        Position = RewardReveal.SpotlightPosition + new Vector2(15, -140),
    };
    readonly Label worth = new("", Style.Value)
    {
        Anchor = new(0.5f, 0.5f),
        Position = new(0, 290),
        Width = 960,
        Active = false,
    };
    bool isSkipped;

    public PopupCraftReward() => stage = new(Close) { Active = false };

    protected override Color BackdropColor => RewardReveal.BackdropColor;

    /// <summary>Skips the animation first, so that the player sees the item before the popup closes.</summary>
    public override void OnBack()
    {
        isSkipped = true;
        if (!stage.SkipAnimation())
            Close();
    }

    protected override Widget Build()
    {
        var anvil = new Image("workshop/anvil", 620)
        {
            Anchor = new(0.5f, 0.5f),
            Position = RewardReveal.SpotlightPosition + new Vector2(0, 240),
            BlocksTouches = false,
        };
        foreach (var part in (Widget[])[RewardReveal.CreateRays(), anvil, product, sparks, hammer, materials])
            workshop.Add(part);
        workshop.Add(new Tap(() => isSkipped = true));
        return new() { Children = [workshop, stage, worth] };
    }

    public void Show(CraftModel recipe)
    {
        var made = Game.GetItemWithId(recipe.itemID)!;
        product.Icon = made.sprItem;
        product.Rotation = made.itemType == ItemType.Weapon ? -32 : 0;
        foreach (
            var item in recipe.listCraftItems.Select(static line => Game.GetItemWithId(line.itemId)).OfType<ItemModel>()
        )
            materials.Add(new ItemCell(item.sprItem, 140) { Rarity = (Rarity)item.gameItemType });
        worth.Text = made.itemType == ItemType.Material ? "" : HeroEquipment.Summarize(made);
        SaveFolder.RunAfterSave(() => Run(Make(RewardView.From(made))));
    }

    IEnumerator<Wait> Make(RewardView made)
    {
        SoundManager.PlaySound(SoundManager.Craft_sfx);
        foreach (var material in materials.All.Cast<Widget>())
        {
            material
                .MoveTo(material.Position + GetCentre(product) - GetCentre(material), FlightSeconds)
                .Eased(Ease.InQuad)
                .RealTime();
            material.ScaleTo(0.3f, FlightSeconds).Eased(Ease.InQuad).RealTime();
            material.FadeTo(0, FlightSeconds).Eased(Ease.InQuad).RealTime();
        }
        yield return WaitOrSkip(FlightSeconds);
        for (var i = 1; i <= HitCount && !isSkipped; i++)
        {
            hammer.RotateTo(HitAngle, SwingSeconds).Eased(Ease.InQuad).RealTime();
            yield return WaitOrSkip(SwingSeconds);
            Hit((float)i / HitCount);
            yield return WaitOrSkip(HitSeconds - SwingSeconds);
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        yield return WaitOrSkip(Finish);
        workshop.Active = false;
        stage.Active = true;
        worth.Active = true;
        yield return Wait.All(stage.Play([made], 0, cue: null));
    }

    /// <summary>Plays one blow of the hammer.</summary>
    /// <param name="done">The progress from 0 to 1. The item looks more finished the higher it is.</param>
    void Hit(float done)
    {
        SoundManager.PlaySound(SoundManager.Craft_Hit_sfx);
        sparks.Start();
        product.Tint = Color.Mix(raw, Color.White, done);
        product.Punch(0.14f, HitSeconds / 2).RealTime();
        hammer.RotateTo(RestAngle, HitSeconds / 2).Eased(Ease.OutQuad).RealTime();
    }

    static Vector2 GetCentre(Widget widget) => Vector2.Transform(widget.Area.Centre, widget.WorldTransform);

    Wait WaitOrSkip(double seconds)
    {
        var end = Time.RealNow + seconds;
        return Wait.Until(() => isSkipped || Time.RealNow >= end);
    }
}
