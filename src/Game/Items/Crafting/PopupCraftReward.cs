namespace Tolvane.QV.Items;

/// <summary>The popup that shows how an item is crafted. The player already has the item when it opens.</summary>
public sealed class PopupCraftReward : BasePopup
{
    const float FlightSeconds = 0.5f;
    const float HitSeconds = 0.5f;
    const float SwingSeconds = 0.12f;
    const float FinishSeconds = 0.4f;
    const float RestAngle = 15;
    const float HitAngle = -72;
    const int HitCount = 5;
    static readonly Color unfinishedTint = "#3A3358";

    readonly RewardReveal reveal;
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
        Tint = unfinishedTint,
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
        StarSize = 0.14f,
        Anchor = new(0.5f, 0.5f),
        Position = RewardReveal.SpotlightPosition + new Vector2(15, -140),
    };
    readonly Label itemSummary = new("", Style.Value)
    {
        Anchor = new(0.5f, 0.5f),
        Position = new(0, 290),
        Width = 960,
        Active = false,
    };
    bool isSkipped;

    public PopupCraftReward() => reveal = new(Close) { Active = false };

    protected override Color BackdropColor => RewardReveal.BackdropColor;

    /// <summary>
    /// Called when the back key is pressed. Skips the animation or, if it has ended, closes the popup.
    /// </summary>
    public override void OnBack()
    {
        isSkipped = true;
        if (!reveal.SkipAnimation())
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
        return new() { Children = [workshop, reveal, itemSummary] };
    }

    public void Show(CraftModel recipe)
    {
        var craftedItem = Game.GetItemWithId(recipe.itemID)!;
        product.Icon = craftedItem.sprItem;
        product.Rotation = craftedItem.itemType == ItemType.Weapon ? -32 : 0;
        foreach (
            var item in recipe
                .listCraftItems.Select(static material => Game.GetItemWithId(material.itemId))
                .OfType<ItemModel>()
        )
            materials.Add(new ItemCell(item.sprItem, 140) { Rarity = (Rarity)item.gameItemType });
        itemSummary.Text = craftedItem.itemType == ItemType.Material ? "" : HeroEquipment.Summarize(craftedItem);
        SaveFolder.RunAfterSave(() => Run(PlayAnimation(RewardView.From(craftedItem))));
    }

    IEnumerator<Wait> PlayAnimation(RewardView reward)
    {
        SoundManager.PlaySound(SoundManager.Craft_sfx);
        foreach (var material in materials.ChildNodes.Cast<Widget>())
        {
            material
                .MoveTo(material.Position + GetCentre(product) - GetCentre(material), FlightSeconds)
                .Eased(Ease.InQuad)
                .InRealTime();
            material.ScaleTo(0.3f, FlightSeconds).Eased(Ease.InQuad).InRealTime();
            material.FadeTo(0, FlightSeconds).Eased(Ease.InQuad).InRealTime();
        }
        yield return WaitOrSkip(FlightSeconds);
        for (var i = 1; i <= HitCount && !isSkipped; i++)
        {
            hammer.RotateTo(HitAngle, SwingSeconds).Eased(Ease.InQuad).InRealTime();
            yield return WaitOrSkip(SwingSeconds);
            PlayHammerBlow((float)i / HitCount);
            yield return WaitOrSkip(HitSeconds - SwingSeconds);
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        yield return WaitOrSkip(FinishSeconds);
        workshop.Active = false;
        reveal.Active = true;
        itemSummary.Active = true;
        yield return Wait.For(reveal.Play([reward], 0, cue: null));
    }

    /// <summary>
    /// Plays one blow of the hammer on the item. <paramref name="progress"/> determines how finished the item looks,
    /// from 0 to 1.
    /// </summary>
    void PlayHammerBlow(float progress)
    {
        SoundManager.PlaySound(SoundManager.Craft_Hit_sfx);
        sparks.Start();
        product.Tint = Color.Mix(unfinishedTint, Color.White, progress);
        product.Punch(0.14f, HitSeconds / 2).InRealTime();
        hammer.RotateTo(RestAngle, HitSeconds / 2).Eased(Ease.OutQuad).InRealTime();
    }

    static Vector2 GetCentre(Widget widget) => Vector2.Transform(widget.Area.Centre, widget.WorldTransform);

    Wait WaitOrSkip(double seconds)
    {
        var end = Time.RealSeconds + seconds;
        return Wait.Until(() => isSkipped || Time.RealSeconds >= end);
    }
}
