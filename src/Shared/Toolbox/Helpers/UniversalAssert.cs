namespace ServerShared;

/// <summary>Documents the assumptions of shared code. Nothing is checked at run time.</summary>
public static class UniversalAssert
{
    public static void IsTrue(bool condition, string? message = null)
    {
    }

    public static void IsNotNull(object? value, string? message = null)
    {
    }
}
