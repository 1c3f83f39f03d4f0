namespace Tolvane.QV.Rewards;

/// <summary>What the stages of the campaign are worth, before bonuses.</summary>
public static class StagePayout
{
    const float ScrapGrowth = 1.06f;
    const float FirstScrap = 200;

    /// <summary>The whole scrap of a stage, reckoned in single precision throughout. It comes with the third star.</summary>
    public static double Scrap(int stage) => MathF.Floor(MathF.Pow(ScrapGrowth, stage - 1) * FirstScrap);

    extension(StageId place)
    {
        /// <summary>The coins of a win.</summary>
        public double Coins
        {
            get
            {
                var levels = Game.listLevelSave;
                return MathF.Floor(
                    GameConstant.zoneCoisFactor[place.City]
                        * (
                            levels.levelMoneyValue2 * MathF.Pow(levels.powerX, place.Number - 1)
                            + levels.levelMoneyValue1
                        )
                );
            }
        }
        public double Scrap => Scrap(place.Number);
    }
}
