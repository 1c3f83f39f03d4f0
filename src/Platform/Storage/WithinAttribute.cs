namespace Tolvane.QV.Platform;

/// <summary>
/// The range of numbers that a field can have in a JSON file. Other numbers cause an error that includes their
/// position. On a class, the range applies to all fields without their own.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class WithinAttribute(double min, double max = double.MaxValue) : Attribute
{
    public double Min => min;
    public double Max => max;
}
