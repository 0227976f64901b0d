/*
 * Represents the two commands of TutorialModule, which take no arguments because the module finds
 * the tutorial itself.
 */
namespace S;

[Record]
public sealed class TutorialModule_StartNextTutorial;

[Record]
public sealed class TutorialModule_CompleteCurrentTutorial;
