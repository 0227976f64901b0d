namespace GameServerCommon.RandomProvider;

/// <summary>A room's source of chance. No range includes its upper bound.</summary>
public interface IRandomProvider
{
    double Range(double min, double max);

    float Range(float min, float max);

    int Range(int min, int max);

    /// <summary>Any integer that is not negative.</summary>
    int Next();
}
