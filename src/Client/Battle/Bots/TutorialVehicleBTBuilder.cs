/*
 * Assembles a tree that first waits for the battle, then on each tick sets the destination, moves,
 * aims and turns the weapons.
 */
using Tools.BehaviourTree;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Builds the behaviour tree of a tutorial bot, which makes no decisions of its own.</summary>
public sealed class TutorialVehicleBTBuilder : BehaviourTreeBuilder<TutorialVehicleBTBuilder>
{
    public override BehaviourTree Build()
    {
        var tree = new BehaviourTree();
        var root = tree.AddChild<SelectorTask>();
        // Returns Running until the game starts, which keeps the selector from reaching the next
        // branch; once initialized it fails and lets the selector through.
        root.AddChild<InitializationTask>();
        var life = root.AddChild<ParallelTask>();

        var movement = life.AddChild<ParallelTask>();
        // The parallel parent ignores a failure here, so MoveToPointTask is ticked even without a
        // scripted destination.
        movement.AddChild<SelectorTask>().AddChild<TransformDestinationTask>();
        movement.AddChild<MoveToPointTask>();

        var combat = life.AddChild<ParallelTask>();
        combat.AddChild<ScanAttackTargetSimpleTask>();
        combat.AddChild<WeaponsOnTarget>().AddChild<SequenceTask>().AddChild<AttackTargetSimpleTask>();

        life.AddChild<RotateWeaponsTask>();
        return tree;
    }
}
