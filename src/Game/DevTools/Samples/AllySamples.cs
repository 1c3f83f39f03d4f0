namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of each ally in a battle, next to a hero.</summary>
sealed class AllySamples : ISamples
{
    const float SkillStart = 5;

    /// <summary>The allies, with the time in seconds after the start of a skill at which it is best visible.</summary>
    static readonly (int Id, string Name, float Seconds)[] kinds =
    [
        (1, "elf-archer", 1.3f),
        (2, "monk", 1.4f),
        (3, "ice-mage", 1.5f),
        (4, "white-mage", 1.4f),
        (5, "fire-mage", 1.5f),
        (6, "ent", 1.5f),
        (7, "giant-guardian", 1.4f),
        (8, "green-dragon", 2.5f),
        (9, "seraph", 2.4f),
    ];

    public void AddSamples()
    {
        foreach (var (id, name, seconds) in kinds)
            Gallery.Add($"allies/{name}", () => CreateSkillSample(id), SkillStart + seconds);
        Gallery.Add("allies/team", static () => CreateWallWithAllies(6, 9, 4, 5), 6.5f);
    }

    static Node CreateSkillSample(int ally)
    {
        var field = CreateWallWithAllies(ally);
        field.Attach(
            new DelayedAction(
                SkillStart,
                static () => Scenes.Current.Find<SupportHeroInGameController>()!.TryUseSkill()
            )
        );
        return field;
    }

    static Node CreateWallWithAllies(params int[] allies)
    {
        var field = HeroSamples.CreateWall(1);
        field.Attach(
            new DelayedAction(
                0.1f,
                () =>
                {
                    for (var i = 0; i < allies.Length; i++)
                    {
                        var ally = Game.GetAlliesHeroWithID(allies[i])!.Copy();
                        ally.level = 30;
                        ally.evolutionLevel = 3;
                        ally.isSupport = true;
                        // Shorten the cooldown, so that the skill is ready in time for the picture.
                        ally.skillList[0].coolDown = 8;
                        field
                            .Add(AlliesHeroIngame.CreateSlot("Ally", Field.AllyPositions[i]))
                            .GetRequired<AlliesHeroIngame>()
                            .SetAlliesHero(new(ally, [], new([])));
                    }
                }
            )
        );
        return field;
    }
}
