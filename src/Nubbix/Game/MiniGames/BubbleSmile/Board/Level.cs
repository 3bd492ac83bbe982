using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.States;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>The board. It goes through its states by itself, and takes a move only while it rests.</summary>
public sealed class Level(Container container, BubbleGameConfig config, IMiniGamesEventsProvider phases)
    : BaseStateMachine<BaseState>, IInitializable, IStartGameHandler
{
    private readonly InvokableEvent<IReadOnlyList<LevelGridSlot>> _onMatch = new();
    private readonly InvokableEvent _onPick = new(), _onSwap = new(), _onFill = new();

    public LevelGrid Grid { get; } = new(config);

    public bool IsIdle => CurrentState is LevelIdleState;

    /// <summary>These slots' bubbles pop now, all by one move.</summary>
    public Event<IReadOnlyList<LevelGridSlot>> OnMatch => _onMatch;

    /// <summary>The player has hit one bubble or several.</summary>
    public Event OnPick => _onPick;

    /// <summary>The player's move has turned bubbles round.</summary>
    public Event OnSwap => _onSwap;

    /// <summary>Everything above a hole drops by a row.</summary>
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

    /// <summary>Turns the slots' bubbles round by one place, or swaps two.</summary>
    public void Swap(IEnumerable<LevelGridSlot> slots)
    {
        if (IsIdle)
            SetState(container => container.Create<LevelSwapState>(slots.ToList()));
    }

    /// <summary>Pops the bubble of a slot, and all of its colour that hang together with it.</summary>
    public void Pop(LevelGridSlot slot)
    {
        if (IsIdle)
            SetState(container => container.Create<LevelCheckSlotState>(slot));
    }

    /// <summary>Shows at once what the player has hit.</summary>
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

    public void TellMatch(IReadOnlyList<LevelGridSlot> slots) => _onMatch.Invoke(slots);
    public void TellSwap() => _onSwap.Invoke();
    public void TellFill() => _onFill.Invoke();
}
