namespace MorvelLib.SharedLogic.Modules;

/// <summary>A condition as the tables name it.</summary>
public readonly record struct ConditionDescription(string Condition, string Argument)
{
    public override string ToString() => $"Condition {Condition} Argument {Argument}";
}
