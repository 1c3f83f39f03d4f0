namespace Tolvane.QV.Heroes;

/// <summary>A plane that crosses the field and drops bombs at random positions.</summary>
public sealed class AirStrikeSkillControl : Component
{
    const float FlightSeconds = 5;
    const float SecondsBeforeFirstBomb = 3;
    static readonly Vector2 startPos = new(0, -14);
    static readonly Vector2 endPos = new(0, 16);

    /// <summary>
    /// Creates the plane for an air strike below the visible part of the battlefield. Call <see cref="SeSkillData"/> to
    /// start its flight.
    /// </summary>
    public static AirStrikeSkillControl Create()
    {
        var plane = new AirStrikeSkillControl();
        (Camera.Main as Node ?? Scenes.Current).Add(
            new Node("AirStrike")
            {
                Position = startPos,
                Components = [plane],
                Children = [new Figure("flyers/plane-bomber") { Scale = new(1.4f) }],
            }
        );
        return plane;
    }

    /// <summary>Starts the flight. The skill determines the number of bombs.</summary>
    public void SeSkillData(SkillModel skill, Hit hit)
    {
        Node.MoveToWorldPosition(endPos, FlightSeconds).Eased(Ease.Linear);
        SoundManager.PlaySound("bomber");
        Run(DropBomb(skill, hit));
    }

    IEnumerator<Wait> DropBomb(SkillModel skill, Hit hit)
    {
        yield return Wait.Seconds(SecondsBeforeFirstBomb);
        for (var i = 0; i < skill.numbAttack; i++)
        {
            Vector2 at = new(GameRandom.Range(-4, 4), GameRandom.Range(-1, 9));
            Pools
                .Get("IngameItems")
                .Rent(AirStrikeBombControl.Bomb, at)
                .GetRequired<AirStrikeBombControl>()
                .DropBomb(hit, skill);
            yield return Wait.Seconds(GameRandom.Range(0.1f, 0.2f));
        }
        Node.Destroy(2);
    }
}
