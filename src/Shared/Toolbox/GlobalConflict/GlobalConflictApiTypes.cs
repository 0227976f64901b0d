/*
 * Groups the integer operation codes by area, each area starting at its own multiple of one
 * hundred, so that a code is unique across the groups and one integer is enough to pick an
 * operation. As constants, the numbers are compiled into the assemblies that use them, so a
 * changed code reaches those only when they are rebuilt.
 */
namespace ServerShared.GlobalConflict;

/// <summary>The operation codes of the global conflict API, for <see cref="S.TypedApiCall.Type"/>.</summary>
public static class GlobalConflictApiTypes
{
    public static class ConflictsSchedule
    {
        public const int GetCurrentConflict = 100;
    }

    public static class Players
    {
        public const int Register = 200, GetPlayer = 201, GetTeamPlayersStat = 202, SetName = 203;
    }

    public static class DonationStage
    {
        public const int Donate = 300;
    }

    public static class Battle
    {
        public const int RegisterBattleResult = 400;
    }

    public static class Leaderboards
    {
        public const int GetDonationTopMyPosition = 500, GetDonationTop = 501, GetWinPointsTopMyPosition = 502, GetWinPointsTop = 503;
    }

    public static class ConflictResults
    {
        public const int GetResult = 600;
    }

    public static class PointsOfInterest
    {
        public const int GetTeamPointsOfInterest = 700, DeployPointOfInterestAsync = 701;
    }

    public static class Debug
    {
        public const int AddTime = 800, StartConflictById = 801, StartConflictByProto = 802, ListConflictPrototypes = 803;
    }
}
