/*
 * Each of these tasks wraps exactly one child and changes when it is ticked or what its result
 * means to the parent.
 */
namespace Tools.BehaviourTree;

/// <summary>Inverts the result of its only child.</summary>
public sealed class InverterTask : Task
{
    protected override TaskStatus Run()
    {
        // Matches a list of exactly one child; none or several make the task fail without ticking
        // them.
        if (Children is not [var child])
            return TaskStatus.Failure;

        return child.UpdateTask() switch
        {
            TaskStatus.Success => TaskStatus.Failure,
            TaskStatus.Failure => TaskStatus.Success,
            _ => TaskStatus.Running,
        };
    }
}

/// <summary>Ticks its only child while a condition holds.</summary>
public class ConditionTask : Task
{
    public Func<bool>? Condition { get; set; }
    public TaskStatus OnConditionFailStatus { get; set; } = TaskStatus.Failure;

    protected override TaskStatus Run()
    {
        if (Condition == null)
            return TaskStatus.Failure;

        if (Children is not [var child])
            throw new NotSupportedException($"{GetType().Name}: Condition Task with multiple children not supported");

        // While the condition is false the child is not ticked and keeps its status, so a child
        // left running later resumes without a new Begin.
        return Condition() ? child.UpdateTask() : OnConditionFailStatus;
    }
}
