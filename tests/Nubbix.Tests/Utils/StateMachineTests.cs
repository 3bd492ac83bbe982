namespace Nubbix.Tests.Utils;

public class StateMachineTests
{
    private sealed class Diary : List<string>;

    private class State(Diary diary) : BaseState
    {
        public override void Enter() => diary.Add($"{GetType().Name} enters");
        public override void Update() => diary.Add($"{GetType().Name} runs");
        public override void Exit() => diary.Add($"{GetType().Name} exits");
    }

    private sealed class Dirty(Diary diary) : State(diary);
    private sealed class Clean(Diary diary) : State(diary);

    private sealed class Hurried(Diary diary, Machine machine) : State(diary)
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
        var diary = new Diary();
        var container = new Container();
        container.Value(diary);
        var machine = new Machine(container);
        container.Value(machine);
        machine.OnStateChanged += state => diary.Add($"now {state.GetType().Name}");

        machine.Tick();
        machine.SetDefault();
        machine.Tick();
        machine.SetState(BaseState.GetStateCreator<Hurried>());
        machine.LateDispose();
        machine.Tick();

        Assert.Equal(
        [
            "Dirty enters", "now Dirty", "Dirty runs", "Dirty exits",
            "Hurried enters", "Hurried exits", "Clean enters", "now Clean", "now Clean", "Clean exits",
        ], diary);
    }
}
