namespace Tolvane.QV.Service;

/// <summary>How far the design lets anybody come. Each player has the keys to post what he likes, and one absurd value would spoil a board for all.</summary>
sealed class Reach(Fighters fighters)
{
    public const int Levels = 330, Stars = 3 * Levels;
    /// <summary>What critical hits, skills, armour, allies and cannons add to the heroes alone, with a good deal to spare.</summary>
    const double Helped = 20;
    /// <summary>Clocks differ, and the first minutes are short.</summary>
    static readonly TimeSpan grace = TimeSpan.FromHours(1);

    readonly Lazy<(double Damage, double Blood)> strongest = new(() => fighters.Sum(fighters.Strongest));

    /// <summary>Damage a second times hit points.</summary>
    public double CombatPower => strongest.Value.Damage * strongest.Value.Blood * Helped;

    /// <param name="dps">What the player's heroes do in a second, as he says himself.</param>
    public double Damage(double dps, TimeSpan time) => Math.Min(dps, strongest.Value.Damage * Helped) * Helped * (time + grace).TotalSeconds;
}
