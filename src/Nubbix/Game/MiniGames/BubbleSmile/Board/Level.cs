using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.States;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>The bubble board's state machine. It accepts moves only in the idle state.</summary>
public sealed class Level(Container container, BubbleGameConfig config, IMiniGamesEventsProvider phases)
    : BaseStateMachine<BaseState>, IInitializable, IStartGameHandler
{
    private readonly InvokableEvent<IReadOnlyList<LevelGridSlot>> _onMatch = new();
    private readonly InvokableEvent _onPick = new(), _onSwap = new(), _onFill = new();

    public LevelGrid Grid { get; } = new(config);

    public bool IsIdle => CurrentState is LevelIdleState;

    /// <summary>Raised with all slots whose bubbles pop in one move.</summary>
    public Event<IReadOnlyList<LevelGridSlot>> OnMatch => _onMatch;

    /// <summary>Raised when the player selects one or more bubbles.</summary>
    public Event OnPick => _onPick;

    /// <summary>Raised when the player's swap has finished.</summary>
    public Event OnSwap => _onSwap;

    /// <summary>Raised each time the bubbles above empty slots drop by one row.</summary>
    public Event OnFill => _onFill;

    protected override Container Container => container;

    public void Initialize() => phases.AddHandler(this);

    public Task StartGame()
    {
        SetDefault();
        return Task.CompletedTask;
    }

    public override void SetDefault() => SetState(BaseState.GetStateCreator<LevelFillState>());

    public LevelItem Spawn(BubbleType type, Vector2 place) => container.Create<LevelItem>(type, place);

    /// <summary>Moves each slot's bubble to the next of the given slots, and the last one's to the first. With two slots this is a swap.</summary>
    public void Swap(IEnumerable<LevelGridSlot> slots)
    {
        if (IsIdle)
            SetState(container => container.Create<LevelSwapState>(slots.ToList()));
    }

    /// <summary>Pops the slot's bubble and all connected bubbles of the same colour.</summary>
    public void Pop(LevelGridSlot slot)
    {
        if (IsIdle)
            SetState(container => container.Create<LevelCheckSlotState>(slot));
    }

    /// <summary>Highlights the selected bubbles.</summary>
    public void Pick(IReadOnlyCollection<LevelGridSlot> slots)
    {
        if (slots.All(slot => slot.Item!.Highlight == HighlightType.Yellow))
            return;
        foreach (var slot in slots)
            slot.Item!.Highlight = HighlightType.Yellow;
        _onPick.Invoke();
    }

    public void UnhighlightAll()
    {
        foreach (var slot in Grid.PlayZone)
            slot.Item!.Highlight = null;
    }

    public void RaiseMatch(IReadOnlyList<LevelGridSlot> slots) => _onMatch.Invoke(slots);
    public void RaiseSwap() => _onSwap.Invoke();
    public void RaiseFill() => _onFill.Invoke();
}
