namespace MorvelLib.SharedLogic.Modules;

/// <summary>Stores the profile's details: nickname, logins, sessions and versions.</summary>
public sealed class AccountInfoModule : SharedLogicModule<AccountInfoModuleState>
{
    public const string DefaultApplicationVersion = "0";
    public const int MinNameLength = 3;
    public const int MaxNameLength = 20;

    /// <summary>The limit for any stored name, including its outer spaces and names from a social login.</summary>
    public const int MaxStoredNameLength = 64;

    [Dependency] private readonly List<NicknamesGenerationDef> _NicknamesGenerationDefs = null!;
    [Dependency] private readonly RandomModule _RandomModule = null!;

    public AccountInfoModule()
    {
        IncorrectNickname = new(ScheduledActionCaller);
        NameChangeConfirmed = new(ScheduledActionCaller);
    }

    /// <summary>The player's answer to the request to rate the game.</summary>
    public enum RateUsState
    {
        None = 0,
        Postponed = 1,
        LoRate = 2,
        HiRate = 3,
        Refused = 4,
    }

    public ScheduledAction<string> IncorrectNickname { get; }
    public ScheduledAction<string> NameChangeConfirmed { get; }

    public string Username => State.Username;
    public int SessionsCount => State.SessionsCount;
    public TimeSpan InGameTime => TimeSpan.FromMilliseconds(State.InGameTimeMsUTC);
    public DateTime AccountCreationTime => new(State.AccountCreationTick);
    public string LastApplicationVersion => State.LastApplicationVersion;
    public string LastSeenApplicationVersionInfo => State.LastSeenApplicationVersionInfo;
    public PlatformId CurrentPlatformId => State.PlatformId;
    public RateUsState RateState => (RateUsState)State.RateUsState;

    /// <summary>Now, or the start of a session that was later: then the clock is behind, or was ahead.</summary>
    public long LatestTick => Math.Max(State.LastLoginTick, CommandTimestamp.Ticks);

    public static bool CheckSize(string? value) => value?.Trim().Length is >= MinNameLength and <= MaxNameLength;

    /// <summary>Whether the name is free of inner spaces, and safe to show.</summary>
    public static bool CheckInvalidSymbols(string? value) =>
        !string.IsNullOrEmpty(value) && !value.Trim().Contains(' ') && IsSafeToShow(value);

    /// <summary>Names reach other players, so none may be very long or contain control characters or line breaks.</summary>
    public static bool IsSafeToShow(string? value) =>
        value is { Length: <= MaxStoredNameLength } && !value.Any(symbol => char.IsControl(symbol) || symbol is '\u2028' or '\u2029');

    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        State.Username = GenerateNickname();
    }

    [SharedCommand]
    private void UpdatePlatform(PlatformId platformId) => State.PlatformId = platformId;

    [SharedCommand]
    private void IncrementLogin(string applicationVersion)
    {
        State.LoginCount++;
        NoteTime();
        State.LastApplicationVersion = applicationVersion;

        // Nothing is new to a player who starts with this version.
        if (State.LastSeenApplicationVersionInfo == DefaultApplicationVersion)
            State.LastSeenApplicationVersionInfo = applicationVersion;
    }

    [SharedCommand]
    private void NewSessionStarted()
    {
        State.SessionsCount++;
        NoteTime();
        if (!CommandTimestamp.IsPossible())
            return;

        foreach (var module in SharedLogic.ModulesOfKind<ITimedModule>())
            module.EndImpossibleWaits();
    }

    [SharedCommand]
    private void ApplicationVersionInfoViewed(string version) => State.LastSeenApplicationVersionInfo = version;

    /// <summary>Adds the length of the last session to the time played.</summary>
    [SharedCommand]
    private void SetLastSessionTime(int inGameTimeMs) =>
        State.InGameTimeMsUTC = State.InGameTimeMsUTC.AddSaturating(Math.Max(0, inGameTimeMs));

    /// <summary>A name that the player chose is validated and kept. One from a social login never replaces it.</summary>
    [SharedCommand]
    private void SetUsername(string username, bool userAction)
    {
        if (!userAction)
        {
            if (!State.UsernameChangedByUser && IsSafeToShow(username))
                State.Username = username;
            return;
        }
        if (!CheckSize(username) || !CheckInvalidSymbols(username))
        {
            IncorrectNickname.Schedule(username);
            return;
        }

        State.Username = username;
        State.UsernameChangedByUser = true;
        NameChangeConfirmed.Schedule(username);
    }

    [SharedCommand]
    private void SetRateUsState(int state) => State.RateUsState = state;

    /// <summary>For developers: resets the whole profile.</summary>
    [SharedCommand]
    private void SetAllModulesToDefaultState()
    {
        var modules = SharedLogic.SerializableModules.Select(type => Container.Resolve(type)).OfType<ISharedLogicModule>();
        foreach (var module in modules.OrderByDescending(module => module.MakeDefaultStatePriority))
        {
            try
            {
                module.MakeDefaultState();
            }
            catch (Exception failure)
            {
                throw new InvalidOperationException(
                    $"Error occured while executing {module.GetType()}.MakeDefaultState()\nError message:{failure.Message}", failure);
            }
        }
    }

    private void NoteTime()
    {
        if (State.AccountCreationTick == 0)
            State.AccountCreationTick = CommandTimestamp.Ticks;

        State.LastLoginTick = LatestTick;
    }

    private string GenerateNickname() => DrawWord(row => row.Adjective, "adjective") + DrawWord(row => row.Noun, "noun");

    private string DrawWord(Func<NicknamesGenerationDef, string> column, string kind)
    {
        List<string> words = [.. _NicknamesGenerationDefs.Select(column).Where(word => !string.IsNullOrEmpty(word))];
        return ToTitleCase(_RandomModule.ChooseByRandom(words, _ => 1m)
            ?? throw new InvalidOperationException($"The page NicknameSources has no {kind} to make a nickname of."));
    }

    private static string ToTitleCase(string word) => char.ToUpperInvariant(word[0]) + word[1..].ToLowerInvariant();
}
