/*
 * Records what a state machine does to its states in one shared CallLog and compares the whole
 * sequence. The container supplies that log and the machine to the states it creates, so both are
 * registered before the first state is set. The states write their own lines, and the
 * OnStateChanged listener adds the "now" lines between them.
 */
namespace Nubbix.Tests.Utils;

public class StateMachineTests
{
    private sealed class CallLog : List<string>;

    private class State(CallLog calls) : BaseState
    {
        public override void Enter() => calls.Add($"{GetType().Name} enters");
        public override void Update() => calls.Add($"{GetType().Name} runs");
        public override void Exit() => calls.Add($"{GetType().Name} exits");
    }

    private sealed class Dirty(CallLog calls) : State(calls);
    private sealed class Clean(CallLog calls) : State(calls);

    /// <summary>
    /// Changes the state from inside its own Enter, so a second SetState runs nested in the first.
    /// </summary>
    private sealed class Hurried(CallLog calls, Machine machine) : State(calls)
    {
        public override void Enter()
        {
            base.Enter();
            machine.SetState(GetStateCreator<Clean>());
        }
    }

    private sealed class Machine(Container container) : BaseStateMachine<State>
    {
        protected override Container Container => container;
        public override void SetDefault() => SetState(BaseState.GetStateCreator<Dirty>());
    }

    [Fact]
    public void States_follow_each_other_and_the_last_one_exits_with_the_machine()
    {
        var calls = new CallLog();
        var container = new Container();
        container.Value(calls);
        var machine = new Machine(container);
        container.Value(machine);
        machine.OnStateChanged += state => calls.Add($"now {state.GetType().Name}");

        machine.Tick();
        machine.SetDefault();
        machine.Tick();
        machine.SetState(BaseState.GetStateCreator<Hurried>());
        machine.LateDispose();
        machine.Tick();

        // The ticks before the first state and after LateDispose add nothing. "now Clean" comes
        // twice because the nested SetState raises the event first, and the outer one then reports
        // the state that is current by that time.
        Assert.Equal(
        [
            "Dirty enters", "now Dirty", "Dirty runs", "Dirty exits",
            "Hurried enters", "Hurried exits", "Clean enters", "now Clean", "now Clean", "Clean exits",
        ], calls);
    }
}
