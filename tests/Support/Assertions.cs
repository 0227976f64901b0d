namespace Brakmoor.Testing;

/// <summary>Assertions that the test framework lacks.</summary>
public static class Assertions
{
    extension(Assert)
    {
        public static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.002f) =>
            Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"Expected {expected}, but found {actual}.");
    }
}
