namespace Tolvane.QV.Campaign;

/// <summary>
/// A measurement of how much stronger enemies could be before the castle takes too much damage. Heroes use their skills
/// automatically.
/// </summary>
sealed class Endurance
{
    const int Stages = 5;
    const int Steps = 6;
    const int Seed = 7;
    const double FirstStep = 0.7;
    const double TargetCastleFraction = 0.7;

    /// <summary>The factor for the enemies' normal life at which the castle keeps about 70 % of its own life.</summary>
    public double EnemyLifeFactor { get; }

    /// <summary>The average damage per second in the last battles.</summary>
    public double DamagePerSecond { get; }

    /// <summary>Fights the same stages repeatedly until <see cref="EnemyLifeFactor"/> is found.</summary>
    /// <param name="from">The number of the first stage.</param>
    /// <param name="about">The first estimate of <see cref="EnemyLifeFactor"/>.</param>
    public Endurance(int from, double about)
    {
        MainHeroAuto.AutoSkillSetting.Value = true;
        EnemyLifeFactor = about;
        for (var (step, left) = (FirstStep, Steps); left > 0; step /= 2, left--)
        {
            var fights = Enumerable.Range(from, Stages).Select(FightStage).ToList();
            DamagePerSecond = fights.Average(static fight => fight.DamagePerSecond);
            EnemyLifeFactor *= Math.Exp(
                fights.Average(static fight => fight.Won ? fight.CastleLifeFraction : 0) > TargetCastleFraction
                    ? step
                    : -step
            );
        }
    }

    Fight FightStage(int stage)
    {
        GameRandom.Seed(Seed);
        var place = StageId.FromNumber(stage);
        var entry = Game.listLevelSave.GetLevel(place.Zone, place.Stage)!;
        var level = MapManager.GetInstance().GetLevel(entry)!;
        var usual = level.levelBloodFactor;
        level.levelBloodFactor = (float)(usual * EnemyLifeFactor);
        var fight = new Fight(entry, PlayerSkill.None);
        level.levelBloodFactor = usual;
        return fight;
    }
}
