namespace GameServerCommon.RandomProvider;

/// <summary>A room's random number generator. Upper bounds are exclusive.</summary>
public interface IRandomProvider
{
    double Range(double min, double max);

    float Range(float min, float max);

    int Range(int min, int max);

    /// <summary>Any integer that is not negative.</summary>
    int Next();
}
