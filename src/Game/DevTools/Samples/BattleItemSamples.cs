namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of each battle item while it takes effect.</summary>
sealed class BattleItemSamples : ISamples
{
    public void AddSamples()
    {
        AddItemSample("supply", 1, 3);
        AddItemSample("crate", 1, 7.5f);
        AddItemSample("repair", 2, 0.4f);
        AddItemSample("nuclear-bomb", 3, 2.6f);
        AddItemSample("nuclear-blast", 3, 3.75f);
        AddItemSample("nuclear-end", 3, 4.1f);
        AddItemSample("deadeye", 5, 0.6f);
        AddItemSample("bomber", 6, 3.6f);
        AddItemSample("rockets", 7, 1.1f);
        Gallery.Add(
            "battle-items/gas",
            static () =>
                CreateBattle(static () =>
                {
                    var tank = GasTankControl.ShowDropGastank(new(2, 4));
                    tank.Delay(0.8, tank.ExplodeNow);
                }),
            10
        );
        Gallery.Add(
            "battle-items/barriers",
            static () =>
                CreateBattle(static () =>
                {
                    BarrierControl.SpawnWithEffects(1, new(-2.4f, 1));
                    BarrierControl.SpawnWithEffects(2, new(1.8f, 3));
                    BarrierControl.SpawnWithEffects(1, new(-2.2f, 4)).EnemyAttack(120);
                    BarrierControl.SpawnWithEffects(1, new(2.6f, 0)).EnemyAttack(200);
                }),
            10
        );
        Gallery.Add(
            "battle-items/lesson",
            static () =>
                CreateBattle(static () =>
                {
                    var castle = CastleIngameController.GetInstance()!;
                    castle.isTutorialItem = true;
                    castle.curBlood = castle.blood / 2;
                    castle.EnemyAttack(1, 0, null);
                }),
            16
        );
        Gallery.Add("battle-items/cannons", static () => CreateBattleWithCannons(), 12);
        Gallery.Add("battle-items/drag", static () => CreateBattle(static () => Drag(9, new(0.6f, 0.4f))), 9);
        Gallery.Add("battle-items/drag-tank", static () => CreateBattle(static () => Drag(4, new(0.4f, 0.5f))), 9);
        Gallery.Add(
            "battle-items/crate-open",
            static () => CreateBattle(static () => PopupManager.Open<AirdropClaimControl>().ShowAirDrop()),
            9
        );
    }

    static void AddItemSample(string name, int item, float secondsAfterUse) =>
        Gallery.Add(
            "battle-items/" + name,
            () => CreateBattle(() => InGameSkillManager.instance?.UsedSkill(item)),
            8 + secondsAfterUse
        );

    static void Drag(int item, Vector2 to)
    {
        var button = Engine.Find<ItemBar>()!.GetOrAddButton(item);
        (button.Space as Canvas)?.UpdateLayout();
        Input.Press(button.PointToScreen(button.Size / 2));
        Input.Move(Screen.SizeInPixels * to);
    }

    /// <summary>Returns a battle in which the player has unlocked all cannons.</summary>
    static Node CreateBattleWithCannons()
    {
        foreach (var cannon in CannonManager.GetInstance().listCannonModel)
            CannonManager.GetInstance().UnlockCannon(cannon);
        return CreateBattle(static () => { });
    }

    /// <summary>
    /// Returns a battle in which the player has some battle items. <paramref name="onStarted"/> is called when it has
    /// been running for a few seconds.
    /// </summary>
    static Node CreateBattle(Action onStarted)
    {
        foreach (var (item, stock) in ((int, int)[])[(2, 3), (1, 1), (4, 2), (9, 1)])
            SkillManager.instance.GetSkillItemDBModel(item).numb = stock;
        Player.zoneID = 2;
        Player.stageID = 6;
        Player.diamond = 500;
        Player.money = 50_000;
        return BattleSamples.CreateBattle(onStarted);
    }
}
