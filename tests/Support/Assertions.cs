namespace Brakmoor.Testing;

/// <summary>What the test framework cannot assert by itself.</summary>
public static class Assertions
{
    extension(Assert)
    {
        public static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.002f) =>
            Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, but found {actual}.");
    }
}
