namespace Common.Core.Features.FirebaseIntegration;

/// <summary>Every remote value that the game reads, with its default.</summary>
public static class FirebaseRemoteConfigDefaults
{
    public static IReadOnlyDictionary<string, object> Values { get; } = new Dictionary<string, object> { ["perf_sample_pct"] = 100L };
}
