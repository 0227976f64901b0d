/*
 * Assembles pieces of a bot's behaviour tree by adding tasks under the given parent; nothing is
 * evaluated here. Order matters, because a sequence goes on only while its children succeed and a
 * selector tries the next child only after a failure. The tasks pass their findings to one another
 * through the blackboard.
 */
using Gameplay.AI.Tasks.Data;
using Tools.BehaviourTree;
using Task = Tools.BehaviourTree.Task;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Bot behaviours, each as a branch to add under a task.</summary>
public static class BehaviourTreeBranches
{
    public static void Combat(Task parent)
    {
        var combat = parent.AddChild<ParallelTask>();
        combat.AddChild<FindTargetTask>();
        combat.AddChild<ScanAttackTargetTask>();
        // The aim condition wraps the attack, so the attack task is reached only when the
        // condition lets it through.
        combat.AddChild<WeaponsOnTarget>().AddChild<SequenceTask>().AddChild<AttackTargetTask>();
    }

    /// <param name="escapeDelay">Seconds the bot flees before it re-evaluates.</param>
    public static void AddEscapeMovement(Task parent, float escapeDelay)
    {
        var escape = parent.AddChild<SequenceTask>();
        escape.AddChild<TookManyDamageTask>();
        escape.AddChild<EscapeDestinationTask>();
        escape.AddChild(new WaitTask { Delay = escapeDelay });
    }

    /// <summary>Stands still where it has a good shot, and circles the target until it has one.</summary>
    public static void AddCombatMovement(Task parent)
    {
        var fight = parent.AddChild<SequenceTask>();
        fight.AddChild<HasTargetTask>();
        var position = fight.AddChild<SelectorTask>();

        var hold = position.AddChild<SequenceTask>();
        // The range is read through the board because each bot draws its own zone. With a zone of
        // 32 to 64 m, a bot 50 m away passes both range checks; at 20 m the inverted one fails and
        // it moves instead.
        hold.AddChild(new TargetInRadiusTask(board => board.Get<BlackboardComfortZoneData>().ComfortZoneMaxRange));
        hold.AddChild<InverterTask>().AddChild(new TargetInRadiusTask(board => board.Get<BlackboardComfortZoneData>().ComfortZoneMinRange));
        hold.AddChild<TargetIsVisibleTask>();
        hold.AddChild<TargetIsReachableTask>();
        hold.AddChild<CanDirectWeaponsOnTargetTask>();
        hold.AddChild<StandStillDestinationTask>();

        // Must stay after the hold sequence, as it is the fallback for when any of those checks
        // fails.
        position.AddChild<CombatDestinationTask>();
    }

    public static void AddCheckpointMovement(Task parent)
    {
        var capture = parent.AddChild<SelectorTask>();
        capture.AddChild<CaptureControlPointTask>();
        capture.AddChild<SelectCapturedControlPointTask>();
    }

    public static void AddRandomPointMovement(Task parent) => parent.AddChild<SequenceTask>().AddChild<RandomDestinationTask>();
}
