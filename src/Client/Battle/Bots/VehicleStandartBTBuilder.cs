/*
 * Assembles a start gate followed by a branch that never finishes. The order in which children are
 * added matters throughout, because selectors treat it as priority and parallels as tick order.
 */
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Builds the standard bot's tree. Combat runs in parallel with movement, which takes the first branch that applies.</summary>
public sealed class VehicleStandartBTBuilder : BehaviourTreeBuilder<VehicleStandartBTBuilder>
{
    private const float EscapeSeconds = 2;

    public override BehaviourTree Build()
    {
        var tree = new BehaviourTree();
        var root = tree.AddChild<SelectorTask>();

        // Runs through once: wait for the battle, then the delay. On later ticks
        // InitializationTask fails, so the sequence fails before reaching the delay and the
        // selector goes on to the next branch.
        var startGate = root.AddChild<SequenceTask>();
        startGate.AddChild<InitializationTask>();
        startGate.AddChild<RandomDelayAtStartTask>();

        var life = root.AddChild<ParallelTask>();
        BehaviourTreeBranches.Combat(life);
        var movement = life.AddChild<ParallelTask>();
        life.AddChild<RotateWeaponsTask>();

        var destination = movement.AddChild<SelectorTask>();
        BehaviourTreeBranches.AddEscapeMovement(destination, EscapeSeconds);
        BehaviourTreeBranches.AddCombatMovement(destination);
        BehaviourTreeBranches.AddCheckpointMovement(destination);
        BehaviourTreeBranches.AddRandomPointMovement(destination);
        // Added after the selector, so it is ticked once this tick's destination has been chosen.
        movement.AddChild<MoveToPointTask>();
        return tree;
    }
}
