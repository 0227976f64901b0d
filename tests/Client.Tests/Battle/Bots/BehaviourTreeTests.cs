/*
 * Pins down how the tasks of a behaviour tree work out their status, resume and start over. Each
 * test hangs tasks on the tree that the executor built and ticks it by hand with UpdateTask.
 * Scripted children answer with fixed results and write every call to the shared list, so the
 * order in that list shows what the parent did.
 */
using Tools.BehaviourTree;
using static Tools.BehaviourTree.TaskStatus;
using Task = Tools.BehaviourTree.Task;

namespace Brakmoor.Client.Tests.Battle.Bots;

public sealed class BehaviourTreeTests : GameTest
{
    private readonly BehaviourTree _tree;
    private readonly List<string> _calls = [];

    public BehaviourTreeTests() => _tree = World.Add(new Executor()).BehaviourTree;

    /// <summary>
    /// The last value is how many children have left the idle state. A selector over Failure,
    /// Running, Success stops at the second, so its third child stays idle. An inverter with two
    /// children fails without ticking either.
    /// </summary>
    public static TheoryData<Type, TaskStatus[], TaskStatus, int> Composites => new()
    {
        { typeof(SelectorTask), [], Failure, 0 },
        { typeof(SelectorTask), [Failure, Running, Success], Running, 2 },
        { typeof(SequenceTask), [], Success, 0 },
        { typeof(SequenceTask), [Success, Failure, Success], Failure, 2 },
        { typeof(ParallelTask), [Failure, Failure], Running, 2 },
        { typeof(InverterTask), [Success], Failure, 1 },
        { typeof(InverterTask), [Running], Running, 1 },
        { typeof(InverterTask), [Failure, Failure], Failure, 0 },
    };

    [Theory, MemberData(nameof(Composites))]
    public void A_composite_task_derives_its_status_from_its_children(Type kind, TaskStatus[] children, TaskStatus answer, int ticked)
    {
        var root = _tree.AddChild((Task)Activator.CreateInstance(kind)!);
        foreach (var status in children)
            root.AddChild(new Scripted("child", _calls, status));

        Assert.Equal(answer, _tree.UpdateTask());
        Assert.Equal(ticked, root.Children.Count(child => child.Status != Idle));
    }

    [Fact]
    public void A_sequence_resumes_its_running_child_and_starts_over_when_it_has_finished()
    {
        var root = _tree.AddChild<SequenceTask>();
        root.AddChild(new Scripted("a", _calls, Success));
        root.AddChild(new Scripted("b", _calls, Running, Success));

        Assert.Equal([Running, Success, Success], Tick(3));
        // The first tick leaves b running, the second goes on with b alone and without a new
        // begin, and the third begins both again. Init happens once per task, however often it
        // starts over.
        Assert.Equal("init a, begin a, a, init b, begin b, b, b, begin a, a, begin b, b", string.Join(", ", _calls));
    }

    [Fact]
    public void An_earlier_branch_of_a_selector_interrupts_a_running_later_one()
    {
        var root = _tree.AddChild<SelectorTask>();
        root.AddChild(new Scripted("urgent", _calls, Failure, Success));
        root.AddChild(new Scripted("routine", _calls, Running));

        Assert.Equal([Running, Success], Tick(2));
        // The later branch ran in the first tick only. Its init and begin entries are different
        // strings and do not count here.
        Assert.Single(_calls, "routine");
    }

    [Fact]
    public void A_wait_counts_the_time_between_its_ticks()
    {
        _tree.AddChild(new WaitTask { Delay = 2 });
        Assert.Equal(Running, _tree.UpdateTask());
        World.Run(1.5f);
        Assert.Equal(Running, _tree.UpdateTask());
        World.Run(0.6f);
        // At 1.5 s the wait goes on, and at 1.5 + 0.6 = 2.1 s it is over. The next tick follows
        // with no time between and starts a new wait.
        Assert.Equal([Success, Running], Tick(2));
    }

    [Fact]
    public void A_condition_guards_exactly_one_child()
    {
        bool holds = false;
        var guard = _tree.AddChild(new ConditionTask { Condition = () => holds, OnConditionFailStatus = Running });
        guard.AddChild(new Scripted("child", _calls, Success));
        Assert.Equal(Running, _tree.UpdateTask());
        // With the condition false the child is not even initialised.
        Assert.Empty(_calls);

        holds = true;
        Assert.Equal(Success, _tree.UpdateTask());

        guard.AddChild<LogTask>();
        // A second child is accepted when it is added and only fails at the next tick.
        Assert.Throws<NotSupportedException>(() => _tree.UpdateTask());
    }

    private TaskStatus[] Tick(int times) => [.. Enumerable.Range(0, times).Select(_ => _tree.UpdateTask())];

    /// <summary>Returns its results in order, then repeats the last one.</summary>
    private sealed class Scripted(string name, List<string> calls, params TaskStatus[] answers) : Task
    {
        private int _runs;

        protected override void Init() => calls.Add($"init {name}");

        protected override void Begin() => calls.Add($"begin {name}");

        protected override TaskStatus Run()
        {
            calls.Add(name);
            // The index stops at the last answer, so at least one answer must be given.
            return answers[Math.Min(_runs++, answers.Length - 1)];
        }
    }

    private sealed class Executor : BehaviourTreeExecutor
    {
        protected override void Initialize() { }

        protected override BehaviourTree BuildBehaviourTree() => new();

        protected override Blackboard BuildBlackboard() => new();
    }
}
