using Nubbix.Game.Activities;

namespace Nubbix.UI.Vivarok;

public interface IGameActivityHighlighter
{
    bool IsActive { get; }

    /// <summary>Raised with the new state when it changes.</summary>
    Event<bool> OnStatusChange { get; }
}

/// <summary>
/// Shows highlight graphics while every activity checker in positiveCheckers reports "available" and none in NegativeCheckers does. Checkers are identified by
/// their type.
/// </summary>
public sealed class GameActivityHighlighter(Type[] positiveCheckers, params IReadOnlyList<Graphic> activeObjects) : Component, IGameActivityHighlighter
{
    private readonly InvokableEvent<bool> _onStatusChange = new();

    [Inject] private readonly TargetGameActivityMonitor _monitor = null!;
    [Inject] private readonly SignalBus _signals = null!;

    private bool _isLit;

    public Type[] NegativeCheckers { get; init; } = [];
    public Event<bool> OnStatusChange => _onStatusChange;

    public bool IsActive
    {
        get
        {
            foreach (var checker in positiveCheckers)
            {
                if (!_monitor.IsAvailable(checker))
                    return false;
            }
            foreach (var checker in NegativeCheckers)
            {
                if (_monitor.IsAvailable(checker))
                    return false;
            }
            return true;
        }
    }

    /// <summary>Applies the current state. With silent, OnStatusChange isn't raised.</summary>
    public void TryToShow(bool silent = false)
    {
        if (IsActive == _isLit)
            return;
        Light(!_isLit);
        if (!silent)
            _onStatusChange.Invoke(_isLit);
    }

    protected override void OnWake()
    {
        foreach (var checker in positiveCheckers.Concat(NegativeCheckers))
            _monitor.Watch(checker);
        Light(false);
        _signals.Subscribe<GameActivitiesStatusesChanged>(() => TryToShow(), Lifetime);
    }

    protected override void OnEnable() => TryToShow();

    private void Light(bool isActive)
    {
        _isLit = isActive;
        foreach (var graphic in activeObjects)
            graphic.Enabled = isActive;
    }
}
