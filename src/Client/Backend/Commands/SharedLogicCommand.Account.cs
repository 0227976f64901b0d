/*
 * Turns account, experience, promo and tutorial actions into command objects and hands them to
 * Run, which passes them to CommandProcessor.Process. A command type carries the name of its
 * nested class and method, and its members take the arguments unchanged. All of these methods use
 * the Run overload that drops the result, so a caller gets no sign of whether the command ran.
 */
using S;

namespace MorvelLib.SharedLogicClient;

// The commands of the account and its first steps.
public static partial class SharedLogicCommand
{
    public static class AccountInfoModule
    {
        public static void UpdatePlatform(PlatformId platformId) => Run(new AccountInfoModule_UpdatePlatform { platformId = platformId });

        public static void IncrementLogin(string applicationVersion) =>
            Run(new AccountInfoModule_IncrementLogin { applicationVersion = applicationVersion });

        public static void NewSessionStarted() => Run(new AccountInfoModule_NewSessionStarted());

        public static void ApplicationVersionInfoViewed(string version) =>
            Run(new AccountInfoModule_ApplicationVersionInfoViewed { version = version });

        /// <summary>
        /// The time is an int in milliseconds, so the largest value it can carry is 2,147,483,647,
        /// or a little under 25 days; a caller that adds up longer times must limit them before the
        /// call.
        /// </summary>
        public static void SetLastSessionTime(int inGameTimeMs) =>
            Run(new AccountInfoModule_SetLastSessionTime { inGameTimeMs = inGameTimeMs });

        public static void SetUsername(string username, bool userAction) =>
            Run(new AccountInfoModule_SetUsername { username = username, userAction = userAction });

        public static void SetRateUsState(int state) => Run(new AccountInfoModule_SetRateUsState { state = state });

        public static void SetAllModulesToDefaultState() => Run(new AccountInfoModule_SetAllModulesToDefaultState());
    }

    public static class AccountExperienceModule
    {
        public static void LevelAnnounced(int level) => Run(new AccountExperienceModule_LevelAnnounced { level = level });
    }

    public static class PromoModule
    {
        public static void UsePromo(string promocode, string function, string parameter) =>
            Run(new PromoModule_UsePromo { promocode = promocode, function = function, parameter = parameter });
    }

    public static class TutorialModule
    {
        public static void StartNextTutorial() => Run(new TutorialModule_StartNextTutorial());

        public static void CompleteCurrentTutorial() => Run(new TutorialModule_CompleteCurrentTutorial());
    }
}
