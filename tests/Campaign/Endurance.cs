namespace Tolvane.QV.Campaign;

/// <summary>How much life enemies may have, compared with what they usually have, until the castle suffers too much. Heroes use their skills by themselves.</summary>
sealed class Endurance
{
    const int Stages = 5;
    const int Steps = 6;
    const int Seed = 7;
    const double FirstStep = 0.7;
    const double CastleLeft = 0.7;

    public double Life { get; }

    /// <summary>Damage a second at the end.</summary>
    public double Strength { get; }

    public Endurance(int from, double about)
    {
        MainHeroAuto.Skills.Value = true;
        Life = about;
        for (var (step, left) = (FirstStep, Steps); left > 0; step /= 2, left--)
        {
            var fights = Enumerable.Range(from, Stages).Select(Try).ToList();
            Strength = fights.Average(static fight => fight.Strength);
            Life *= Math.Exp(
                fights.Average(static fight => fight.Won ? fight.CastleLeft : 0) > CastleLeft ? step : -step
            );
        }
    }

    Fight Try(int stage)
    {
        GameRandom.Seed(Seed);
        var place = StageId.FromNumber(stage);
        var entry = Game.listLevelSave.GetLevel(place.Zone, place.Stage)!;
        var level = MapManager.GetInstance().GetLevel(entry)!;
        var usual = level.levelBloodFactor;
        level.levelBloodFactor = (float)(usual * Life);
        var fight = new Fight(entry, Skilled.None);
        level.levelBloodFactor = usual;
        return fight;
    }
}
